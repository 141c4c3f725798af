import { startStore } from '@/device/key-value-store';

import { accountDefaults, deviceDefaults, type Prefs } from './default-prefs';

export const PREFS_STORAGE_KEY = 'orvane.mobile.prefs.v1';
const PREFS_VERSION = 2;

/** Converts preferences that another version of the client has stored. */
export function migratePrefs(stored: any, version: number) {
  const changes: Partial<Prefs> = {};
  if (['unread', 'recent'].includes(stored?.homeFilter)) changes.homeFilter = 'all';
  if (version < 2 && stored?.appearance === 'dark') changes.appearance = 'system';
  return Object.keys(changes).length ? { ...stored, ...changes } : stored;
}

type Entries = Record<string, any>;

const defaults: Entries = { ...deviceDefaults, ...accountDefaults };

const isOfOneForm = (one: unknown, other: unknown) =>
  typeof one === typeof other && Array.isArray(one) === Array.isArray(other) && one !== null;

/**
 * Leaves out preferences that have another form than expected. A newer version may have stored them, and they would stop every
 * start of this version.
 */
const readable = (stored: object): Partial<Prefs> =>
  Object.fromEntries(
    Object.entries(stored).filter(([name, value]) => {
      return defaults[name] === undefined || isOfOneForm(value, defaults[name]);
    }),
  );

/** Gives undefined if no preferences are stored, or if they can't be read. */
export function readStoredPrefs(): Partial<Prefs> | undefined {
  try {
    const { state, version } = JSON.parse(startStore.getItem(PREFS_STORAGE_KEY) ?? '{}');
    return readable(version === PREFS_VERSION ? state : migratePrefs(state, version));
  } catch {
    return undefined;
  }
}

/**
 * Gives the stored entries the changes that this window has made to its own. An entry whose form is a record, such as one with
 * something for each chat, takes the changes of that record.
 */
function mergeChanges(stored: Entries, before: Entries, now: Entries, forms: Entries = {}): Entries {
  const merge = (name: string) =>
    isOfOneForm(forms[name], {}) ? mergeChanges(stored[name], before[name], now[name]) : now[name];
  const changed = Object.keys({ ...before, ...now }).filter((name) => now[name] !== before[name]);
  return { ...stored, ...Object.fromEntries(changed.map((name) => [name, merge(name)])) };
}

const accountPrefsOf = (prefs: Prefs) =>
  Object.fromEntries((Object.keys(accountDefaults) as (keyof Prefs)[]).map((name) => [name, prefs[name]]));

/** What was stored last. If the device refuses a change, it is made again with the next one. */
let kept: Prefs | undefined;

/** Stores what has changed, and nothing else, because other windows of the browser write as well. */
export function storePrefs(latest: Prefs, last: Prefs) {
  const before = (kept ??= last);
  const stored: Entries = { ...defaults, ...readStoredPrefs() };
  const formerId = before.lastUser?.id;
  const signsIn = ![undefined, formerId].includes(latest.lastUser?.id);
  // Where another window has signed out since, or in as somebody else, this one has no more say in what belongs to an account.
  const isOutdated = stored.lastUser?.id !== formerId && !signsIn;
  const now: Prefs = isOutdated ? { ...latest, ...accountPrefsOf(before) } : latest;
  const userId = now.lastUser?.id;
  // Whoever signs out, or in as somebody else, also removes what other windows have stored of the last account.
  if (![formerId, stored.lastUser?.id].includes(userId)) Object.assign(stored, accountDefaults);
  const state = mergeChanges(stored, before, now, defaults);
  const text = JSON.stringify({ state, version: PREFS_VERSION });
  startStore.setItem(PREFS_STORAGE_KEY, text);
  if (startStore.getItem(PREFS_STORAGE_KEY) === text) kept = latest;
}
