/** The escape key, unless a dialog stands above. */
export function onBackRequest(listener: () => void) {
  const onKey = ({ key }: KeyboardEvent) => {
    if (key === 'Escape' && !document.querySelector('[aria-modal="true"]')) listener();
  };
  document.addEventListener('keydown', onKey);
  return () => document.removeEventListener('keydown', onKey);
}
