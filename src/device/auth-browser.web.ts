import { getRandomString } from '@/core/random';

import type { AuthBrowser } from './auth-browser';
import { pageAddress } from './links';

const CLOSED_CHECK_MS = 500;
const WINDOW = 'popup,width=480,height=720';
const PLACE_LEFT = 'place-left';
/** In the storage of such a window: the name of the channel on which it tells by which link it came back. */
const ASKED_BY = 'asked-by';

export const getAppUrl = (path: string) => `${window.location.origin}/${path}`;

// This is the window that was opened for a stranger's page, and it has come back: its work is done.
const askedBy = sessionStorage.getItem(ASKED_BY);
if (askedBy && window.location.pathname.endsWith('/callback')) {
  new BroadcastChannel(askedBy).postMessage(window.location.href);
  window.close();
}

function waitForReturn(popup: Window, channel: BroadcastChannel): Promise<string | undefined> {
  return new Promise((resolve) => {
    const finish = (result?: string) => {
      clearInterval(timer);
      channel.close();
      resolve(result);
    };
    channel.onmessage = ({ data }) => finish(data);
    const timer = setInterval(() => {
      // A page may cut its window off from all others, and that looks closed: then the user is there, and not here.
      if (!popup.closed || !document.hasFocus()) return;
      clearInterval(timer);
      // It closes itself once it has sent the result, which may still be on its way.
      setTimeout(finish, CLOSED_CHECK_MS);
    }, CLOSED_CHECK_MS);
  });
}

/** A window for a stranger's page, which can't reach this one: it could put another page in the place of the client. */
function openWindow(): AuthBrowser | undefined {
  const popup = window.open('', '_blank', WINDOW);
  if (!popup) return undefined;
  const name = getRandomString(16);
  popup.sessionStorage.setItem(ASKED_BY, name);
  popup.opener = null;
  const visit = async (url: string) => {
    popup.location.replace(pageAddress(url));
    return waitForReturn(popup, new BroadcastChannel(name));
  };
  return { visit, close: () => popup.close() };
}

/** No second window is allowed: the page takes the place of the client, which starts anew when it comes back. */
function leaveFor(url: string): Promise<never> {
  window.location.assign(pageAddress(url));
  return new Promise(() => {});
}

export const openAuthBrowser: AuthBrowser['visit'] = async (url, returnUrl) =>
  openWindow()?.visit(url, returnUrl) ?? leaveFor(url);

export function startAuthBrowser(): AuthBrowser {
  const isPressed = navigator.userActivation?.isActive ?? true;
  const leave = async (url: string) => {
    // The next press may open a window.
    if (!isPressed) return undefined;
    const { pathname, search } = window.location;
    const left = leaveFor(url);
    sessionStorage.setItem(PLACE_LEFT, pathname + search);
    return left;
  };
  return openWindow() ?? { visit: leave, close: () => {} };
}

export function takePlaceLeft(): string | undefined {
  const place = sessionStorage.getItem(PLACE_LEFT) ?? undefined;
  sessionStorage.removeItem(PLACE_LEFT);
  return place;
}
