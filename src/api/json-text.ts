/** Parses a text as JSON. Any other text is returned as it is, so that the schema refuses it. */
export function parseJsonText(value: unknown): unknown {
  if (typeof value !== 'string') return value;
  try {
    return JSON.parse(value);
  } catch {
    return value;
  }
}
