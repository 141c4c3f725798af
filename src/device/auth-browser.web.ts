import { type Href, router } from 'expo-router';

import { getRandomString } from '@/core/random';

import type { AuthBrowser } from './auth-browser';
import { pageAddress } from './links';

const CLOSED_CHECK_MS = 500;
const WINDOW = 'popup,width=480,height=720';
const PLACE_LEFT = 'place-left';
/**
 * The entry in the window's storage with the name of the channel on which the window sends the link by which it came back.
 */
const ASKED_BY = 'asked-by';

export const getAppUrl = (path: string) => `${window.location.origin}/${path}`;

// This script runs in the window that was opened for another site's page, and that page has come back: the window sends the
// link and closes.
const askedBy = sessionStorage.getItem(ASKED_BY);
if (askedBy && window.location.pathname.endsWith('/callback')) {
  new BroadcastChannel(askedBy).postMessage(window.location.href);
  window.close();
}

function waitForReturn(popup: Window, channel: BroadcastChannel): Promise<string | undefined> {
  return new Promise((resolve) => {
    let hasGivenUp = false;
    const giveUp = () => {
      hasGivenUp = true;
      resolve(undefined);
    };
    channel.onmessage = ({ data }) => {
      clearInterval(timer);
      channel.close();
      const { pathname, search } = new URL(data);
      // The window was not closed after all. As on a phone, the link goes to the router then.
      if (hasGivenUp) router.push(`${pathname}${search}` as Href);
      else resolve(data);
    };
    const timer = setInterval(() => {
      // A page may cut off its window from all others, which makes the window look closed. As long as it is in front, this
      // one has no focus.
      if (!popup.closed || !document.hasFocus()) return;
      clearInterval(timer);
      // The window closes right after sending its result, which may still be on its way.
      setTimeout(giveUp, CLOSED_CHECK_MS);
    }, CLOSED_CHECK_MS);
  });
}

/**
 * Opens a window for another site's page. The page gets no way to reach this window, or it could put another page in the
 * place of the client.
 */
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

/**
 * Shows the page in the place of the client, since the browser allows no second window. The client starts anew when the page
 * comes back.
 */
function leaveFor(url: string): Promise<never> {
  window.location.assign(pageAddress(url));
  return new Promise(() => {});
}

export const openAuthBrowser: AuthBrowser['visit'] = async (url, returnUrl) =>
  openWindow()?.visit(url, returnUrl) ?? leaveFor(url);

export function startAuthBrowser(): AuthBrowser {
  const isPressed = navigator.userActivation?.isActive ?? true;
  const leave = async (url: string) => {
    // Nothing can be opened without a press. The user can press again.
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
