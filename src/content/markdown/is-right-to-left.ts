const LEFT_TO_RIGHT = 'A-Za-z\u00C0-\u02B8\u0370-\u058F\u0900-\u1FFF\u2C00-\uD7FF';
const RIGHT_TO_LEFT = '\u0590-\u08FF\uFB1D-\uFDFF\uFE70-\uFEFC';
const BEGINNING = new RegExp(`^[^${LEFT_TO_RIGHT}]*?[${RIGHT_TO_LEFT}]`);

/** Whether a text is set from the right, as its first letter decides. */
export const isRightToLeft = (text: string) => BEGINNING.test(text);
