import { z } from 'zod';

const isObject = (value: unknown) => typeof value === 'object';

/**
 * Joins the values of a list with commas, as the recipients of a mail are written. Empty values are left out, since not
 * every record has one. Objects are written as JSON.
 */
function toText(value: unknown): string {
  const values = [value].flat().filter((one) => one != null);
  return values.some(isObject) ? JSON.stringify(value) : values.join();
}

/**
 * The text of a value that was found out while the workflow ran. Null counts as a missing value, and does not become
 * the text "null".
 */
export const resolvedTextSchema = z.preprocess((value) => (value == null ? undefined : toText(value)), z.string());
