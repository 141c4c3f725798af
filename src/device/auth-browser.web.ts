const CLOSED_CHECK_MS = 500;

export const getAppUrl = (path: string) => `${window.location.origin}/${path}`;

// This is the window that another one opened for a sign-in, and it has come back: its work is done.
const opener: Window | null = window.opener;
if (opener && window.location.pathname.endsWith('/callback')) {
  opener.postMessage(window.location.href, window.location.origin);
  window.close();
}

export async function openAuthBrowser(url: string, returnUrl: string): Promise<string | undefined> {
  const popup = window.open(url, '_blank', 'popup,width=480,height=720');
  if (!popup) {
    // No second window is allowed: the page takes the place of the client, which starts anew when it comes back.
    window.location.assign(url);
    return new Promise(() => {});
  }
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
