const MAX_LENGTH = 1000;

/** What somebody else wrote, where there is room for some lines. Megabytes of it would stop the client. */
export const shorten = (text: string) => (text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}…` : text);
