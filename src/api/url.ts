type PathValue = string | number | boolean | null;

/**
 * Fills the `{name}` placeholders of a path. Ids also come from links and push messages, and an id of dots would climb
 * to another address, escaped or not.
 */
export function urlBuilder(template: string, params: Record<string, PathValue> = {}): string {
  return Object.entries(params).reduce((path, [name, value]) => {
    const text = String(value);
    if (text === '.' || text === '..') throw new Error(`"${text}" cannot be the ${name} of ${template}`);
    return path.replace(`{${name}}`, () => encodeURIComponent(text));
  }, template);
}

/** Writes a list as its key repeated, without brackets, and leaves out what has no value. */
export function serializeArrayAwareQuery(params: Record<string, unknown> = {}): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(params)) {
    if (value === null || value === undefined) continue;
    for (const item of Array.isArray(value) ? value : [value]) query.append(key, String(item));
  }
  return query.toString();
}
