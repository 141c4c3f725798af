import { getMimeType } from '@/core/utils/mime-type';

/** The last segment of a path, also of one that ends in slashes. */
export const basenameOf = (path: string): string => path.split('/').findLast(Boolean) ?? '';

/** The extension of a file name in upper case, without the point. Empty for names such as ".env". */
export function extensionOf(path: string): string {
  const name = basenameOf(path);
  const point = name.lastIndexOf('.');
  return point > 0 ? name.slice(point + 1).toUpperCase() : '';
}

const SANDBOX_MIME_TYPES = new Map([
  ['MOV', 'video/quicktime'],
  ['SKILL', 'application/zip'],
]);

export function mimeTypeOf(path: string): string {
  const extension = extensionOf(path);
  return SANDBOX_MIME_TYPES.get(extension) ?? getMimeType(`.${extension}`);
}
