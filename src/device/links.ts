/** Room for a draft of some thousand letters, each of which may take nine characters in an address. */
const MAX_LENGTH = 32_000;

/** The router compares each parameter with every other one, and thousands hold up the client for seconds. */
const MAX_PARAMETERS = 100;

/** A phone reads the address of a page folder within folder, and thousands of them end the client. */
const MAX_FOLDERS = 100;

/** Whether the router may read a link, which anybody can have written. */
export const isReadableLink = (link: string): boolean =>
  link.length <= MAX_LENGTH &&
  link.split('&', MAX_PARAMETERS + 1).length <= MAX_PARAMETERS &&
  link.split('?')[0].split('/').length <= MAX_FOLDERS;

/**
 * Gives back the address of a web page, and refuses any other. Servers, outside services and strangers name what is opened: a
 * script in place of a page would run as the client, and a link of another kind would start another app.
 */
export function pageAddress(url: string): string {
  if (!/^https?:\/\//i.test(url)) throw new TypeError('This is not the address of a web page');
  return url;
}
