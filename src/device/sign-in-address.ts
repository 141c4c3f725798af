/** The path as some servers read it: decoded, with single slashes and without dots. Few tell capitals from small letters. */
export function readPath(path: string): string {
  const decoded = path.replace(/%([\da-f]{2})/gi, (_, code) => String.fromCharCode(parseInt(code, 16)));
  return new URL(decoded.replace(/[\\/]+/g, '/'), 'http://server.invalid').pathname.toLowerCase();
}

/**
 * Whether an address of the server signs in whoever opens it, as the user who made the link. No page lies there, and what
 * somebody does after that goes to the other's account.
 */
export function signsIn(url: string, serverUrl = 'http://server.invalid'): boolean {
  // A page that is written out in its address takes a phone seconds to read as one.
  if (!/^(?:https?:|\/)/i.test(url)) return false;
  try {
    const { origin, pathname } = new URL(url, serverUrl);
    return origin === new URL(serverUrl).origin && readPath(pathname).startsWith('/api/auth/');
  } catch {
    return false;
  }
}
