import type { AuthBrowser } from './auth-browser';

const CLOSED_CHECK_MS = 500;
const WINDOW = 'popup,width=480,height=720';
const PLACE_LEFT = 'place-left';

export const getAppUrl = (path: string) => `${window.location.origin}/${path}`;

// This is the window that another one opened for a sign-in, and it has come back: its work is done.
const opener: Window | null = window.opener;
if (opener && window.location.pathname.endsWith('/callback')) {
  opener.postMessage(window.location.href, window.location.origin);
  window.close();
}

function waitForReturn(popup: Window, returnUrl: string): Promise<string | undefined> {
  return new Promise((resolve) => {
    const finish = (result?: string) => {
      clearInterval(timer);
      window.removeEventListener('message', receive);
      resolve(result);
    };
    const receive = ({ source, origin, data }: MessageEvent) => {
      if (source === popup && origin === window.location.origin && String(data).startsWith(returnUrl)) finish(data);
    };
    const timer = setInterval(() => {
      if (!popup.closed) return;
      clearInterval(timer);
      // It closes itself once it has sent the result, which may still be on its way.
      setTimeout(finish, CLOSED_CHECK_MS);
    }, CLOSED_CHECK_MS);
    window.addEventListener('message', receive);
  });
}

/** No second window is allowed: the page takes the place of the client, which starts anew when it comes back. */
function leaveFor(url: string): Promise<never> {
  window.location.assign(url);
  return new Promise(() => {});
}

export async function openAuthBrowser(url: string, returnUrl: string): Promise<string | undefined> {
  const popup = window.open(url, '_blank', WINDOW);
  return popup ? waitForReturn(popup, returnUrl) : leaveFor(url);
}

export function startAuthBrowser(): AuthBrowser {
  const isPressed = navigator.userActivation?.isActive ?? true;
  const popup = window.open('', '_blank', WINDOW);
  return {
    visit: async (url, returnUrl) => {
      if (popup) {
        popup.location.replace(url);
        return waitForReturn(popup, returnUrl);
      }
      // The next press may open one.
      if (!isPressed) return undefined;
      const { pathname, search } = window.location;
      sessionStorage.setItem(PLACE_LEFT, pathname + search);
      return leaveFor(url);
    },
    close: () => popup?.close(),
  };
}

export function takePlaceLeft(): string | undefined {
  const place = sessionStorage.getItem(PLACE_LEFT) ?? undefined;
  sessionStorage.removeItem(PLACE_LEFT);
  return place;
}
