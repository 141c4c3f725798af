/*
 * Starts the tour in its own page and links it to the host around it. The host's options are read
 * once at boot, the mounted tour is put on the window for later calls, and events go back to the
 * host as JSON text.
 */
import { mountWelcomeTour } from './mount';
import type { TourBoot } from '../tour-protocol';

type Tour = ReturnType<typeof mountWelcomeTour>;

declare global {
  interface Window {
    __WELCOME_TOUR_BOOT__?: Partial<TourBoot>;
    WelcomeTour?: Tour;
    ReactNativeWebView?: { postMessage: (text: string) => void };
  }
}

/** By the web view's channel, or by an address that the host catches. */
function send(message: object) {
  const text = JSON.stringify(message);
  if (window.ReactNativeWebView) window.ReactNativeWebView.postMessage(text);
  else location.href = `orvane-tour://event?d=${encodeURIComponent(text)}`;
}

function setTheme(theme?: string) {
  // Only "dark" sets the class; any other value, or none, takes it away.
  document.documentElement.classList.toggle('dark', theme === 'dark');
}

function boot() {
  const options = window.__WELCOME_TOUR_BOOT__ ?? {};
  setTheme(options.theme);
  const tour = mountWelcomeTour(document.getElementById('tour')!, {
    ...options,
    pageTurnClock: 'steady',
    // Both handlers stand after the spread options, so an option of the same name cannot replace
    // them.
    onSettled: (card, seen) => send({ type: 'settled', card, seen }),
    onComplete: () => send({ type: 'complete' }),
  });
  window.WelcomeTour = {
    ...tour,
    // Replaces the method copied from the tour, so that the document's class and the tour change
    // together.
    setTheme(theme) {
      setTheme(theme);
      tour.setTheme(theme);
    },
  };
  // Its first frame is on the screen by then.
  requestAnimationFrame(() => requestAnimationFrame(() => send({ type: 'ready' })));
}

// While the page is still loading the tour's element may not exist yet. Later the event may
// already have passed, so boot runs at once.
if (document.readyState === 'loading') document.addEventListener('DOMContentLoaded', boot);
else boot();
