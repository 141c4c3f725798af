/** Settles after that time, or as soon as somebody calls it off. */
export function pause(milliseconds: number, callOff?: AbortSignal): Promise<void> {
  return new Promise((resolve) => {
    const end = () => {
      clearTimeout(timer);
      callOff?.removeEventListener('abort', end);
      resolve();
    };
    const timer = setTimeout(end, milliseconds);
    callOff?.addEventListener('abort', end);
  });
}
