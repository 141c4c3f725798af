/**
 * Calls the listener when the user presses the escape key. The key may also be meant for a dialog above, or for an input
 * method that takes back a word: then nothing is called.
 */
export function onBackRequest(listener: () => void) {
  const onKey = ({ key, isComposing }: KeyboardEvent) => {
    if (key === 'Escape' && !isComposing && !document.querySelector('dialog, [aria-modal]')) listener();
  };
  // Listens on the way down to the text field, which keeps its key events from going up again.
  document.addEventListener('keydown', onKey, true);
  return () => document.removeEventListener('keydown', onKey, true);
}

export const onBackButton = () => undefined;
