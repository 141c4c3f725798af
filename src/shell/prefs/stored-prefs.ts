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

const defaults: Record<string, unknown> = { ...deviceDefaults, ...accountDefaults };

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

export const storePrefs = (state: Prefs) =>
  startStore.setItem(PREFS_STORAGE_KEY, JSON.stringify({ state, version: PREFS_VERSION }));
