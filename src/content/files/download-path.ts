/** Whether a path of the server gives a file to keep rather than a page to show. */
export const isDownloadPath = (path: string): boolean =>
  /^\/api\/(?:(?:export|attachments?)\/|[^?]*download)/i.test(path);
