/** The height of what stands in the top row: controls and titles. */
export const CHROME_CONTROL = 36;

/** The height of the top row, which stands right under the status bar. */
export const CHROME_ROW = 52;
