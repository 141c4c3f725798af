import { originOf } from './origin-of';

/** Rewrites a path in the way that some servers read it: decoded, with single slashes, without dots and in small letters. */
export function readPath(path: string): string {
  const decoded = path.replace(/%([\da-f]{2})/gi, (_, code) => String.fromCharCode(parseInt(code, 16)));
  return new URL(decoded.replace(/[\\/]+/g, '/'), 'http://server.invalid').pathname.toLowerCase();
}

/**
 * Whether an address of the server signs in whoever opens it as the user who made the link. Whatever they do after that goes
 * into the other user's account.
 */
export function signsIn(url: string, serverUrl = 'http://server.invalid'): boolean {
  // A page may be written out in its address. To read such an address as a URL takes a phone seconds.
  if (!/^(?:https?:|\/)/i.test(url)) return false;
  try {
    const address = new URL(url, serverUrl);
    return originOf(address) === originOf(new URL(serverUrl)) && readPath(address.pathname).startsWith('/api/auth/');
  } catch {
    return false;
  }
}
