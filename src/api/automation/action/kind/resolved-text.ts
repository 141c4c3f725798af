import { z } from 'zod';

const isObject = (value: unknown) => typeof value === 'object';

/** Names in a list are joined by commas, as a mail wants its addresses. What has members is told as JSON. */
const toText = (value: unknown) => ([value].flat().some(isObject) ? JSON.stringify(value) : String(value));

/** A value that was resolved, as text. One that resolved to null is no value, and not the text "null". */
export const resolvedTextSchema = z.preprocess((value) => (value == null ? undefined : toText(value)), z.string());
