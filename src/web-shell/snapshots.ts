import type { View } from 'react-native';

import { deleteSnapshot, deleteSnapshots, takeSnapshot } from '@/device/files/snapshots';
import { onAccountGone } from '@/shell/session/account-data';

import { snapshotFiles, useShellStore } from './web-shell-store';

const shell = () => useShellStore.getState();

// Those of an earlier run belong to no page any more.
deleteSnapshots();

useShellStore.subscribe((now, before) => {
  if (now.snapshots === before.snapshots && now.visitables === before.visitables) return;
  const used = new Set(snapshotFiles(now));
  new Set(snapshotFiles(before)).forEach((file) => !used.has(file) && deleteSnapshot(file));
});

/** Takes a picture of the page that the web view shows over a screen, unless that is no longer wanted once it is there. */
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

/** Forgets which pages are open and what they have shown, and loads nothing that the next user could see of it. */
export function forgetWebSession() {
  shell().forgetSession();
  deleteSnapshots();
}
onAccountGone(forgetWebSession);
