const MAX_LENGTH = 1000;

/** Cuts off a long text that somebody else has written. To draw megabytes of text would stop the client. */
export const shorten = (text: string) => (text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}…` : text);
