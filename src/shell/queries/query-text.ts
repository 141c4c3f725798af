const texts = new WeakMap<object, string>();

/** The data of a read as JSON. It is written once for as long as the data lives: pages of a chat are large. */
export function queryText(data: unknown, without?: string[]): string {
  if (typeof data !== 'object' || data === null) return JSON.stringify(data) ?? 'null';
  const known = texts.get(data);
  if (known !== undefined) return known;
  const text = JSON.stringify(data, without && ((key, value) => (without.includes(key) ? undefined : value)));
  texts.set(data, text);
  return text;
}
