import { createURL } from 'expo-linking';
import { openAuthSessionAsync } from 'expo-web-browser';

import { pageAddress } from './links';

/** A link that leads back into the app. */
export const getAppUrl = (path: string) => createURL(path);

/** The system shows one such page at a time, and fails a second one. */
let lastVisit: Promise<unknown> = Promise.resolve();

/**
 * Opens a page in the system's browser, with the cookies it has there, and gives the link by which it came back to the
 * app; nothing when the user left it. The system may report a return as a leaving: the link then reaches the router.
 */
export async function openAuthBrowser(url: string, returnUrl: string): Promise<string | undefined> {
  const visit = lastVisit.then(async () => openAuthSessionAsync(pageAddress(url), returnUrl));
  lastVisit = visit.catch(() => {});
  const result = await visit;
  return result.type === 'success' ? result.url : undefined;
}

/** For a page whose address is still to be asked for. Take it while the user presses: later a browser allows no window. */
export interface AuthBrowser {
  visit: typeof openAuthBrowser;
  close: () => void;
}

export const startAuthBrowser = (): AuthBrowser => ({ visit: openAuthBrowser, close: () => {} });

/** Where the client was when such a page had to take its place. */
export const takePlaceLeft = (): string | undefined => undefined;
