/** The escape key, unless a dialog stands above, or an input method has a word that it takes back. */
export function onBackRequest(listener: () => void) {
  const onKey = ({ key, isComposing }: KeyboardEvent) => {
    if (key === 'Escape' && !isComposing && !document.querySelector('dialog, [aria-modal="true"]')) listener();
  };
  // A text field keeps its keys to itself on their way up.
  document.addEventListener('keydown', onKey, true);
  return () => document.removeEventListener('keydown', onKey, true);
}
