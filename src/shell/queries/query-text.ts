/** What these records carry and no screen reads: it would lie in clear on the device. */
const SECRETS = new Map<unknown, string[]>([
  ['app', ['accessToken', 'projectToken']],
  ['table-views', ['password']],
]);

const texts = new WeakMap<object, string>();

/** The data of a read as JSON. It is written once for as long as the data lives: pages of a chat are large. */
export function queryText(family: unknown, data: unknown): string {
  if (typeof data !== 'object' || data === null) return JSON.stringify(data) ?? 'null';
  const known = texts.get(data);
  if (known !== undefined) return known;
  const secrets = SECRETS.get(family);
  const text = JSON.stringify(data, secrets && ((key, value) => (secrets.includes(key) ? undefined : value)));
  texts.set(data, text);
  return text;
}
