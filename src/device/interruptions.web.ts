export function onInterruption(listener: () => void) {
  document.addEventListener('visibilitychange', listener);
  window.addEventListener('blur', listener);
  return () => {
    document.removeEventListener('visibilitychange', listener);
    window.removeEventListener('blur', listener);
  };
}
