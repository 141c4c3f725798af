const LEFT_TO_RIGHT = 'A-Za-z\u00C0-\u02B8\u0370-\u058F\u0900-\u1FFF\u2C00-\uD7FF';
const RIGHT_TO_LEFT = '\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC';
/** Invisible characters that change the direction of the text around them. */
const TURNING = '\u200F\u202A-\u202E\u2066-\u2069';

const BEGINNING = new RegExp(`^[^${LEFT_TO_RIGHT}]*?[${RIGHT_TO_LEFT}]`);
const TURNED = new RegExp(`[${RIGHT_TO_LEFT}${TURNING}]`);

/** Whether a text is set from the right, as its first letter decides. */
export const isRightToLeft = (text: string) => BEGINNING.test(text);

/**
 * Takes the invisible marks of `isolate` out of a text that is not for the screen, such as a request, a name or what a screen
 * reader says.
 */
export const withoutIsolates = (text: string) => text.replace(/[\u2066-\u2069]/g, '');

/**
 * Puts invisible marks around a text that goes into a sentence of another direction. Without them, it would move the words
 * and signs around it.
 */
export const isolate = (value: string, isSentenceFromRight: boolean) =>
  (isSentenceFromRight ? /\D/ : TURNED).test(value) ? `\u2068${withoutIsolates(value)}\u2069` : value;
