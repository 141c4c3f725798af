const MAX_LENGTH = 1000;

/** What somebody else wrote, where there is room for some lines. Megabytes of it would stop the client. */
export const shorten = (text: string) => (text.length > MAX_LENGTH ? `${text.slice(0, MAX_LENGTH)}…` : text);

/** Without half an emoji, as whoever cuts a text may leave it: no address can hold that, and no server store it. */
export const wholeLetters = (text: string): string => text.replace(/[\ud800-\udfff]/gu, '');
