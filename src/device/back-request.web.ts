/** The escape key, unless a dialog stands above, or an input method has a word that it takes back. */
export function onBackRequest(listener: () => void) {
  const onKey = ({ key, isComposing }: KeyboardEvent) => {
    if (key === 'Escape' && !isComposing && !document.querySelector('dialog, [aria-modal="true"]')) listener();
  };
  document.addEventListener('keydown', onKey);
  return () => document.removeEventListener('keydown', onKey);
}
