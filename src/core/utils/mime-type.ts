const MIME_TYPES = new Map([
  ['pdf', 'application/pdf'],
  ['doc', 'application/msword'],
  ['docx', 'application/vnd.openxmlformats-officedocument.wordprocessingml.document'],
  ['xls', 'application/vnd.ms-excel'],
  ['xlsx', 'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet'],
  ['ppt', 'application/vnd.ms-powerpoint'],
  ['pptx', 'application/vnd.openxmlformats-officedocument.presentationml.presentation'],
  ['png', 'image/png'],
  ['jpg', 'image/jpeg'],
  ['jpeg', 'image/jpeg'],
  ['gif', 'image/gif'],
  ['webp', 'image/webp'],
  ['svg', 'image/svg+xml'],
  ['ico', 'image/x-icon'],
  ['mp3', 'audio/mpeg'],
  ['wav', 'audio/wav'],
  ['mp4', 'video/mp4'],
  ['webm', 'video/webm'],
  ['zip', 'application/zip'],
  ['gz', 'application/gzip'],
  ['tar', 'application/x-tar'],
  ['json', 'application/json'],
  ['csv', 'text/csv'],
  ['txt', 'text/plain'],
  ['html', 'text/html'],
  ['css', 'text/css'],
  ['js', 'application/javascript'],
  ['ts', 'application/typescript'],
  ['md', 'text/markdown'],
]);

export function getMimeType(fileName: string): string {
  const extension = fileName.slice(fileName.lastIndexOf('.') + 1).toLowerCase();
  return MIME_TYPES.get(extension) ?? 'application/octet-stream';
}

export const heicMimetypes = ['image/heic', 'image/heif', 'image/heic-sequence', 'image/heif-sequence'];

const startsWith =
  (...starts: string[]) =>
  (type: string) =>
    starts.some((start) => type.startsWith(start));

export const isImage = startsWith('image/');
export const isHeic = (type: string) => heicMimetypes.includes(type);
export const isSvg = (type: string) => type === 'image/svg+xml';
export const isVideo = startsWith('video/');
export const isAudio = startsWith('audio/');
export const isText = startsWith('text/');
export const isPdf = startsWith('application/pdf', 'application/x-pdf');
export const isWord = startsWith(
  'application/msword',
  'application/vnd.openxmlformats-officedocument.wordprocessingml.document',
);
export const isExcel = startsWith(
  'application/vnd.ms-excel',
  'application/vnd.openxmlformats-officedocument.spreadsheetml.sheet',
  'text/csv',
  'application/csv',
);
export const isPpt = startsWith(
  'application/vnd.ms-powerpoint',
  'application/vnd.openxmlformats-officedocument.presentationml.presentation',
);
export const isMarkdown = startsWith('text/markdown');
export const isPackage = startsWith('application/zip');

const MEDIA = /^(image|audio|video)\/[a-z0-9][\w.+-]*$/;
const SAFE_DOCUMENTS = ['application/pdf', 'text/plain', 'application/json'];

/**
 * Whether a browser may show a file of this type as a page of its own. Types that can hold scripts may not be shown so.
 */
export function isInlineSafeMimetype(type: string): boolean {
  if (type.includes(',')) return false;
  const essence = type.split(';')[0].trim().toLowerCase();
  if (/[+/]xml$/.test(essence)) return false;
  return MEDIA.test(essence) || SAFE_DOCUMENTS.includes(essence);
}
