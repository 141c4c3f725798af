/**
 * Puts the path, query and fragment of a URL behind another address, such as that of the server which delivers the
 * assets.
 */
export function replaceSuffix(url: string, base: string): string {
  const { pathname, search, hash } = new URL(url);
  const { protocol, host, pathname: folder } = new URL(base);
  return `${protocol}//${host}${folder.replace(/\/?$/, '')}${pathname}${search}${hash}`;
}
