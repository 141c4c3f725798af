import { setsUserAgent } from '@/device/app-info';
import { saveDownload } from '@/device/files/downloads';
import { CLIENT_HEADERS } from '@/shell/user-agent';

import { filenameFromContentDisposition, filenameFromUrl, mediaTypeOf, sanitizeFilename } from './download-name';

export interface DownloadedFile {
  /** An address on this device. */
  uri: string;
  name: string;
  mimeType?: string;
}

// A browser sends its own server the cookies anyway, and most others refuse a request that comes with these.
const identity: RequestInit | undefined = setsUserAgent
  ? { credentials: 'include', headers: CLIENT_HEADERS }
  : undefined;

/** Fetches a file as the signed-in client and keeps it on the device. */
export async function downloadToCache(url: string): Promise<DownloadedFile> {
  const response = await fetch(url, identity);
  const { ok, status } = response;
  if (!ok) throw Object.assign(new Error(`HTTP ${status}`), { status });

  const mimeType = mediaTypeOf(response.headers.get('Content-Type'));
  const givenName = filenameFromContentDisposition(response.headers.get('Content-Disposition'));
  const name = sanitizeFilename(givenName ?? filenameFromUrl(url, mimeType));
  return { uri: await saveDownload(response, name), name, mimeType };
}
