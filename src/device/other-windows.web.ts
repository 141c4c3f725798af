type Listener = (before: string | null, now: string | null) => void;

export const watchOtherWindows = (key: string, listener: Listener) =>
  addEventListener('storage', (event) => event.key === key && listener(event.oldValue, event.newValue));
