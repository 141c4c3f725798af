/** What had the focus when its screen was hidden, the last one first. A field would open a phone's keyboard again. */
let left: HTMLElement[] = [];

const isShown = (element: HTMLElement) => element.getClientRects().length > 0;

document.addEventListener('focusout', ({ target }) => {
  if (target instanceof HTMLElement && !target.matches('input, textarea') && !isShown(target)) left.unshift(target);
});

/** The bars of the screen that was closed are gone by then, with the button that has closed it. */
const CLOSED_MS = 300;

function giveBack() {
  const returned = left.find(isShown);
  left = left.filter((element) => element.isConnected && !isShown(element));
  if (document.activeElement === document.body) returned?.focus({ preventScroll: true });
}

/** A browser forgets the focus of what it hides. */
export const returnsFocus = { focus: () => void setTimeout(giveBack, CLOSED_MS) };
