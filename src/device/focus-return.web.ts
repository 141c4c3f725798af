import { hasKeys } from './keyboard/keyboard';

/** The elements that had the focus when they were hidden, the last one first. */
let left: HTMLElement[] = [];

const isInReach = (element: HTMLElement) =>
  element.getClientRects().length > 0 && !element.matches(':disabled') && !element.closest('[inert]');

document.addEventListener('focusout', ({ target, relatedTarget }) => {
  if (!(target instanceof HTMLElement)) return;
  // A sheet may give the focus to its own field at once. The element that has lost the focus to it is noted here.
  const sheet = relatedTarget instanceof Element && relatedTarget.closest('[aria-modal="true"]');
  if (sheet ? sheet.contains(target) : isInReach(target)) return;
  // Without a real keyboard, a text field would open the one on the screen again.
  if (hasKeys() || !target.matches('input, textarea')) left.unshift(target);
});

document.addEventListener('focusin', ({ target }) => {
  left = left.filter((element) => element !== target && element.isConnected);
});

/** After this time a closed sheet is gone, with the button that has closed it. */
const CLOSED_MS = 300;

function giveBack() {
  if (document.activeElement === document.body) left.find(isInReach)?.focus({ preventScroll: true });
}

/** Gives the focus back to where it was. A browser forgets that place when it hides or disables the element. */
export const giveFocusBack = () => void setTimeout(giveBack, CLOSED_MS);

// Each dialog and each sheet is an element of the body, beside the client.
new MutationObserver((changes) => {
  if (changes.some(({ removedNodes }) => removedNodes.length > 0)) giveFocusBack();
}).observe(document.body, { childList: true });

export const returnsFocus = { focus: giveFocusBack };
