import { type AuthBrowser, startAuthBrowser } from '@/device/auth-browser';

/** The address of a page may take its time: whoever has skipped the request by then, or left it, gets no page any more. */
export function startBrowserWhile(isOpen: () => boolean): AuthBrowser {
  const { visit, close } = startAuthBrowser();
  return { visit: async (url, returnUrl) => (isOpen() ? visit(url, returnUrl) : undefined), close };
}
