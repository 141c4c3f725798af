import type { PresentedFile } from '@/chat-core/files/presented-file';
import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { openInAppBrowser } from '@/device/in-app-browser';

import { presentPendingFile } from './file-preview-store';

export type SandboxFile = Pick<PresentedFile, 'outputPath' | 'name' | 'mimeType'> &
  Partial<Pick<PresentedFile, 'origin'>>;

/**
 * Shows a file of the agent's computer in the preview, or hands it to the browser as a download. No browser may show the file:
 * its address holds the key to all files there, and a page that the agent has read could send that key to its maker.
 */
export async function openSandboxFile(
  client: SandboxFilesClient,
  { outputPath, name, mimeType, origin }: SandboxFile,
  mode: 'preview' | 'download',
) {
  const preview = mode === 'preview' ? presentPendingFile(name, mimeType) : undefined;
  try {
    const url = await client.contentUrl(outputPath, preview !== undefined);
    // The agent writes its files anew, but for the images that the server makes.
    if (preview) preview.resolve(url, origin !== 'generate_image');
    else await openInAppBrowser(url);
  } catch (error) {
    preview?.fail();
    throw error;
  }
}
