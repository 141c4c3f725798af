function listenTo(focusEvent: 'blur' | 'focus', listener: () => void) {
  document.addEventListener('visibilitychange', listener);
  window.addEventListener(focusEvent, listener);
  return () => {
    document.removeEventListener('visibilitychange', listener);
    window.removeEventListener(focusEvent, listener);
  };
}

export const onInterruption = (listener: () => void) => listenTo('blur', listener);
export const onReturn = (listener: () => void) => listenTo('focus', listener);
