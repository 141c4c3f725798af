import { readPath } from '@/device/sign-in-address';

/**
 * Whether a path of the server gives a file to keep rather than a page to show. Anybody may have stored a page there, and as
 * one of the server's own it could do all that the user can.
 */
export const isDownloadPath = (path: string): boolean =>
  /^\/api\/(?:(?:export|attachments?)\/|.*download)/.test(readPath(path));
