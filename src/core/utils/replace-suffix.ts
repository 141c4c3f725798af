/** Moves the path, query and fragment of a URL under another one: an asset to the server that delivers it. */
export function replaceSuffix(url: string, base: string): string {
  const { pathname, search, hash } = new URL(url);
  const { protocol, host, pathname: folder } = new URL(base);
  return `${protocol}//${host}${folder.replace(/\/?$/, '')}${pathname}${search}${hash}`;
}
