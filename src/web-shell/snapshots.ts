import type { View } from 'react-native';

import { deleteSnapshot, deleteSnapshots, takeSnapshot } from '@/device/files/snapshots';
import { onAccountGone } from '@/shell/session/account-data';

import { snapshotFiles, useShellStore } from './web-shell-store';

const shell = () => useShellStore.getState();

// Pictures from an earlier run of the app belong to no page any more.
deleteSnapshots();

useShellStore.subscribe((now, before) => {
  if (now.snapshots === before.snapshots && now.visitables === before.visitables) return;
  const used = new Set(snapshotFiles(now));
  new Set(snapshotFiles(before)).forEach((file) => !used.has(file) && deleteSnapshot(file));
});

/**
 * Takes a picture of the page that the web view shows for a screen. If the picture is no longer wanted when it is ready, it is
 * deleted.
 */
export async function snapPage(key: string, view: View, isWanted: () => boolean) {
  try {
    const file = await takeSnapshot(view);
    if (!file) return;
    if (isWanted()) shell().setSnapshot(key, file);
    if (!snapshotFiles(shell()).includes(file)) deleteSnapshot(file);
  } catch {
    console.warn('[webshell] snapshot failed');
  }
}

/** Forgets all open pages and their pictures when the account leaves, so that the next user can't see anything of them. */
export function forgetWebSession() {
  shell().forgetSession();
  deleteSnapshots();
}
onAccountGone(forgetWebSession);
