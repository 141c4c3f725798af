import type { StoreApi } from 'zustand';

import { forgetAlerts } from '@/device/alert';
import { deleteDownloads } from '@/device/files/downloads';
import { deletePickedFiles } from '@/device/files/picked-files';
import { deleteRecordings } from '@/device/files/recordings';
import { deleteSnapshots } from '@/device/files/snapshots';
import { deleteLeftovers, startStore } from '@/device/key-value-store';
import { clearFamily, leaveLost, readFamily } from '@/device/other-windows';
import { deletePageStorage } from '@/device/page-storage';
import { giveUpWaiting } from '@/device/when-in-front';

import { usePrefs } from '../prefs';
import { PREFS_STORAGE_KEY } from '../prefs/stored-prefs';
import { queryClient } from '../queries/query-client';
import { clearPersistedQueries } from '../queries/query-persister';
import { dropLateReads } from '../queries/read-again';

const STORED_ENTRIES = 'orvane.mobile.';

/**
 * The texts that the user has typed but not sent. When a session ends by itself, they wait for the user. They are deleted when
 * the user signs out or somebody else signs in. In a browser, each window has an entry whose name begins with this one.
 */
export const DRAFTS_STORAGE_KEY = 'orvane.mobile.chat-drafts.v1';

/**
 * Settles when the texts of windows that have ended without a word can be read. A form reads its text only once, so this begins
 * before the file of its screen is loaded.
 */
export const lostDrafts = leaveLost(DRAFTS_STORAGE_KEY);

const isKept = (entry: string) => entry === PREFS_STORAGE_KEY || entry.startsWith(DRAFTS_STORAGE_KEY);

/** Entries are found by the beginning of their names, because the module that has written them may not be loaded. */
function deleteStoredEntries() {
  for (const key of startStore.getKeys()) {
    if (key.startsWith(STORED_ENTRIES) && !isKept(key)) startStore.removeItem(key);
  }
}

/**
 * Deletes the pictures of outside hosts. The device keeps each of them by its address, and would show it again without asking
 * for it.
 */
export async function deletePictures() {
  const { Image } = await import('expo-image');
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}

const forgetters: (() => unknown)[] = [
  () => queryClient.clear(),
  dropLateReads,
  clearPersistedQueries,
  () => usePrefs.getState().forgetAccount(),
  deleteDownloads,
  deleteRecordings,
  deleteSnapshots,
  deletePageStorage,
  deletePictures,
  forgetAlerts,
  giveUpWaiting,
];

/**
 * Registers a function that empties something in memory which belongs to the account. It is called when the account leaves.
 */
export const onAccountGone = (forget: () => unknown) => void forgetters.push(forget);

/** For a store that only holds things of the account. When the account leaves, it gets back its first state. */
export function ofAccount<Store extends Pick<StoreApi<unknown>, 'setState' | 'getInitialState'>>(store: Store): Store {
  onAccountGone(() => store.setState(store.getInitialState(), true));
  return store;
}

/**
 * Deletes picked files, or only those from before this time. What a draft names stays, as the server may not have it yet.
 */
export const deleteUnneededFiles = (before?: number) =>
  deletePickedFiles(startStore.getItem(DRAFTS_STORAGE_KEY), before);

/** If one thing can't be emptied, the others still have to be. */
async function attempt(forget: () => unknown) {
  try {
    await forget();
  } catch {
    console.warn('[session] a store of the account could not be emptied');
  }
}

export function forgetAccountData() {
  forgetters.forEach(attempt);
  // By now the last change of each draft is stored.
  void attempt(deleteUnneededFiles);
  deleteStoredEntries();
}

const draftForgetters: (() => unknown)[] = [];

/**
 * Registers a function that empties drafts. They outlast a session that has ended by itself, and are emptied only when the
 * user signs out or somebody else signs in.
 */
export const onDraftsGone = (forget: () => unknown) => void draftForgetters.push(forget);

export function forgetDrafts() {
  draftForgetters.forEach(attempt);
  clearFamily(DRAFTS_STORAGE_KEY);
  void attempt(deleteUnneededFiles);
  // Now nothing but the preferences should be left.
  void deleteLeftovers(PREFS_STORAGE_KEY);
}

/** Deletes all drafts if none of them belongs to this user. The name of each draft contains the id of its user. */
export function forgetDraftsOfOthers(userId: string) {
  const stored = readFamily(DRAFTS_STORAGE_KEY);
  if (stored && !stored.includes(`|${userId}|`)) forgetDrafts();
}
