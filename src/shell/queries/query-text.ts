const texts = new WeakMap<object, string>();

/**
 * The data of a read as JSON. The text is kept as long as the data, because it takes long to write for large pages of a chat.
 */
export function queryText(data: unknown, without?: string[]): string {
  if (typeof data !== 'object' || data === null) return JSON.stringify(data) ?? 'null';
  const known = texts.get(data);
  if (known !== undefined) return known;
  const text = JSON.stringify(data, without && ((key, value) => (without.includes(key) ? undefined : value)));
  texts.set(data, text);
  return text;
}
