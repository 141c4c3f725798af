import { hasShareSheet, openShareSheet } from '@/device/files/share-sheet';

import type { DownloadedFile } from './download-to-cache';

export async function shareDownloaded(file: DownloadedFile) {
  if (!(await hasShareSheet())) throw new Error('Sharing is not available');
  await openShareSheet(file);
}
