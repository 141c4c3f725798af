import type { StoreApi } from 'zustand';

import { deleteDownloads } from '@/device/files/downloads';
import { deletePickedFiles } from '@/device/files/picked-files';
import { deleteRecordings } from '@/device/files/recordings';
import { deleteSnapshots } from '@/device/files/snapshots';
import { startStore } from '@/device/key-value-store';
import { deletePageStorage } from '@/device/page-storage';

import { usePrefs } from '../prefs';
import { PREFS_STORAGE_KEY } from '../prefs/stored-prefs';
import { queryClient } from '../queries/query-client';
import { clearPersistedQueries } from '../queries/query-persister';

const STORED_ENTRIES = 'orvane.mobile.';

/** What the user typed and did not send. It waits for them, and goes when they sign out or somebody else signs in. */
export const DRAFTS_STORAGE_KEY = 'orvane.mobile.chat-drafts.v1';

const KEPT_ENTRIES = [PREFS_STORAGE_KEY, DRAFTS_STORAGE_KEY];

/** What is stored may be of a module that has not been loaded yet, so its entries are found by their names. */
function deleteStoredEntries() {
  for (const key of startStore.getKeys()) {
    if (key.startsWith(STORED_ENTRIES) && !KEPT_ENTRIES.includes(key)) startStore.removeItem(key);
  }
}

/** Those of hosts. The device keeps each by its address, and does not ask for that again. */
export async function deletePictures() {
  const { Image } = await import('expo-image');
  await Promise.all([Image.clearMemoryCache(), Image.clearDiskCache()]);
}

const forgetters: (() => unknown)[] = [
  () => queryClient.clear(),
  clearPersistedQueries,
  () => usePrefs.getState().forgetAccount(),
  deleteDownloads,
  deletePickedFiles,
  deleteRecordings,
  deleteSnapshots,
  deletePageStorage,
  deletePictures,
];

/** Whatever holds something of the signed-in account in memory says here how that is emptied. */
export const onAccountGone = (forget: () => unknown) => void forgetters.push(forget);

/** A store that holds nothing but what belongs to the account: it begins anew with the next one. */
export function ofAccount<Store extends Pick<StoreApi<unknown>, 'setState' | 'getInitialState'>>(store: Store): Store {
  onAccountGone(() => store.setState(store.getInitialState(), true));
  return store;
}

/** What can't be emptied keeps nothing else from being so. */
async function attempt(forget: () => unknown) {
  try {
    await forget();
  } catch {
    console.warn('[session] a store of the account could not be emptied');
  }
}

export function forgetAccountData() {
  forgetters.forEach(attempt);
  deleteStoredEntries();
}

const draftForgetters: (() => unknown)[] = [];

/** The same for what waits for the user while they are signed out. */
export const onDraftsGone = (forget: () => unknown) => void draftForgetters.push(forget);

export function forgetDrafts() {
  draftForgetters.forEach(attempt);
  startStore.removeItem(DRAFTS_STORAGE_KEY);
}

/** Each draft is stored under a name that tells whose it is. */
export function forgetDraftsOfOthers(userId: string) {
  const stored = startStore.getItem(DRAFTS_STORAGE_KEY);
  if (stored && !stored.includes(`|${userId}|`)) forgetDrafts();
}
