import { hasKeys } from './keyboard/keyboard';

/** What had the focus when it went out of reach, the last one first. */
let left: HTMLElement[] = [];

const isInReach = (element: HTMLElement) =>
  element.getClientRects().length > 0 && !element.matches(':disabled') && !element.closest('[inert]');

document.addEventListener('focusout', ({ target, relatedTarget }) => {
  if (!(target instanceof HTMLElement)) return;
  // A sheet whose field takes the focus at once has no time to note where it was.
  const sheet = relatedTarget instanceof Element && relatedTarget.closest('[aria-modal="true"]');
  if (sheet ? sheet.contains(target) : isInReach(target)) return;
  // A field would open a phone's keyboard again.
  if (hasKeys() || !target.matches('input, textarea')) left.unshift(target);
});

document.addEventListener('focusin', ({ target }) => {
  left = left.filter((element) => element !== target && element.isConnected);
});

/** What was closed is gone by then, with the button that has closed it. */
const CLOSED_MS = 300;

function giveBack() {
  if (document.activeElement === document.body) left.find(isInReach)?.focus({ preventScroll: true });
}

/** A browser forgets the focus of what it hides, disables or puts out of reach. */
export const giveFocusBack = () => void setTimeout(giveBack, CLOSED_MS);

// Each dialog and each sheet stands beside the client.
new MutationObserver((changes) => {
  if (changes.some(({ removedNodes }) => removedNodes.length > 0)) giveFocusBack();
}).observe(document.body, { childList: true });

export const returnsFocus = { focus: giveFocusBack };
