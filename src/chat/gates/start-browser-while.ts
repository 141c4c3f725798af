import { type AuthBrowser, startAuthBrowser } from '@/device/auth-browser';

/** Opens a page only while the request is open: its address takes a while, and the user may skip the request meanwhile. */
export function startBrowserWhile(isOpen: () => boolean): AuthBrowser {
  const { visit, close } = startAuthBrowser();
  return { visit: async (url, returnUrl) => (isOpen() ? visit(url, returnUrl) : undefined), close };
}
