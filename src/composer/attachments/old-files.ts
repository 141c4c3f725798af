import { useEffect } from 'react';

import { startStore } from '@/device/key-value-store';
import { deleteUnneededFiles } from '@/shell/session/account-data';

/**
 * Tells since when the camera is in front, and for which composer. The entry outlasts the client if the system ends it
 * meanwhile. The store deletes all entries with this beginning together with the account.
 */
export const CAMERA_STORAGE_KEY = 'orvane.mobile.camera.v1';

/** Picked files are kept for so long. By then, the server has those that were sent. */
const KEPT_MS = 24 * 60 * 60 * 1000;

/** This long after the start, the client has shown its first screen, and the drafts that it began with are stored. */
const AFTER_START_MS = 5000;

/** What came before this time is not needed, unless a draft names it. A photo that waits for its composer may be older. */
const findLimit = () =>
  Math.min(Date.now() - KEPT_MS, parseInt(startStore.getItem(CAMERA_STORAGE_KEY) ?? '') || Infinity);

export function deleteOldFiles(before = findLimit()) {
  try {
    deleteUnneededFiles(before);
  } catch {
    // The system may empty the cache at the same time. What is left goes the next time.
  }
}

/** Deletes old files some time after the start, too, for whoever picks no others. */
export function OldFiles() {
  useEffect(() => {
    // The limit is that of now: a composer may take the waiting photo meanwhile, and no stored draft names it at first.
    const timer = setTimeout(deleteOldFiles, AFTER_START_MS, findLimit());
    return () => clearTimeout(timer);
  }, []);
  return null;
}
