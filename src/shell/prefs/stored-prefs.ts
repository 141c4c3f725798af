import { startStore } from '@/device/key-value-store';

import type { IPrefs } from './default-prefs';

export const PREFS_STORAGE_KEY = 'orvane.mobile.prefs.v1';
const PREFS_VERSION = 2;

/** Brings preferences of another version in line with this one. */
export function migratePrefs(stored: any, version: number) {
  const changes: Partial<IPrefs> = {};
  if (['unread', 'recent'].includes(stored?.homeFilter)) changes.homeFilter = 'all';
  if (version < 2 && stored?.appearance === 'dark') changes.appearance = 'system';
  return Object.keys(changes).length ? { ...stored, ...changes } : stored;
}

/** Nothing when none are stored or they can't be read. */
export function readStoredPrefs(): Partial<IPrefs> | undefined {
  try {
    const { state, version } = JSON.parse(startStore.getItem(PREFS_STORAGE_KEY) ?? '{}');
    return version === PREFS_VERSION ? state : migratePrefs(state, version);
  } catch {
    return undefined;
  }
}

export const storePrefs = (state: IPrefs) =>
  startStore.setItem(PREFS_STORAGE_KEY, JSON.stringify({ state, version: PREFS_VERSION }));
