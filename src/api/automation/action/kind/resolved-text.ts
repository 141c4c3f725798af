import { z } from 'zod';

const isObject = (value: unknown) => typeof value === 'object';

/**
 * Names in a list are joined by commas, as a mail wants its addresses: of many records, some may have none. What has
 * members is told as JSON.
 */
function toText(value: unknown): string {
  const values = [value].flat().filter((one) => one != null);
  return values.some(isObject) ? JSON.stringify(value) : values.join();
}

/** A value that was resolved, as text. One that resolved to null is no value, and not the text "null". */
export const resolvedTextSchema = z.preprocess((value) => (value == null ? undefined : toText(value)), z.string());
