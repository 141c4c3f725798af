type PathValue = string | number | boolean | null;

const NO_IDS = ['', '.', '..'];

type PathParamName<Template> = Template extends `${string}{${infer Name}}${infer Rest}`
  ? Name | PathParamName<Rest>
  : never;

/** A value for every placeholder of a path, as far as the path is known by type. */
type PathParams<Template extends string> = string extends Template
  ? Record<string, PathValue>
  : Record<PathParamName<Template>, PathValue>;

/**
 * Fills the `{name}` placeholders of a path. Ids also come from links and push messages: an id of dots would climb to
 * another address, escaped or not, and an empty one would make the path that of the whole collection.
 */
export function urlBuilder<Template extends string>(template: Template, params?: PathParams<Template>): string {
  return Object.entries<PathValue>(params ?? {}).reduce<string>(
    (path, [name, value]) =>
      path.replace(`{${name}}`, () => {
        const text = String(value);
        if (NO_IDS.includes(text)) throw new Error(`"${text}" cannot be the ${name} of ${template}`);
        return encodeURIComponent(text);
      }),
    template,
  );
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
