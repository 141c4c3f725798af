const LEFT_TO_RIGHT = 'A-Za-z\u00C0-\u02B8\u0370-\u058F\u0900-\u1FFF\u2C00-\uD7FF';
const RIGHT_TO_LEFT = '\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC';
/** Nobody sees these characters, but they turn the others around them. */
const TURNING = '\u200F\u202A-\u202E\u2066-\u2069';

const BEGINNING = new RegExp(`^[^${LEFT_TO_RIGHT}]*?[${RIGHT_TO_LEFT}]`);
const TURNED = new RegExp(`[${RIGHT_TO_LEFT}${TURNING}]`);

/** Whether a text is set from the right, as its first letter decides. */
export const isRightToLeft = (text: string) => BEGINNING.test(text);

/** A text for something else than the screen, such as a request, a name or what is read out. */
export const withoutIsolates = (text: string) => text.replace(/[\u2066-\u2069]/g, '');

/** What is put into a sentence, in marks that keep the words and signs around it in place where the two run apart. */
export const isolate = (value: string, isSentenceFromRight: boolean) =>
  (isSentenceFromRight ? /\D/ : TURNED).test(value) ? `\u2068${withoutIsolates(value)}\u2069` : value;
