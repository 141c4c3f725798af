import type { PresentedFile } from '@/chat-core/files/presented-file';
import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { openInAppBrowser } from '@/device/in-app-browser';

import { presentPendingFile } from './file-preview-store';
import { allowAddresses } from './foreign-files';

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
    if (!preview) return await openInAppBrowser(url);
    // The address ends after some minutes, and whoever has read the file may want to share it then.
    const newestUrl = async () => {
      const newest = await client.contentUrl(outputPath, true).catch(() => url);
      allowAddresses([newest]);
      return newest;
    };
    // The agent writes its files anew, but for the images that the server makes.
    preview.resolve(url, { newestUrl, mayChange: origin !== 'generate_image' });
  } catch (error) {
    preview?.fail();
    throw error;
  }
}
