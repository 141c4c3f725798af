type Listener = (before: string | null, now: string | null) => void;

/** Tells when another window of the browser changes an entry of the start store. An app has only one window. */
export const watchOtherWindows = (_key: string, _listener: Listener) => {};
