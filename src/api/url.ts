type PathValue = string | number | boolean | null;

const NO_IDS = ['', '.', '..'];

type PathParamName<Template> = Template extends `${string}{${infer Name}}${infer Rest}`
  ? Name | PathParamName<Rest>
  : never;

/** The values for the placeholders in a path. If the type of the path is known, none may be missing. */
type PathParams<Template extends string> = string extends Template
  ? Record<string, PathValue>
  : Record<PathParamName<Template>, PathValue>;

/**
 * Puts values into the `{name}` placeholders of a path. Ids may come from links and push messages, so some are refused:
 * one that consists of dots would lead to another address, even when it is escaped, and an empty one to the list of all
 * items.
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

/** Writes a query in which a list repeats its name, without brackets. Null and undefined are left out. */
export function serializeArrayAwareQuery(params: Record<string, unknown> = {}): string {
  const query = new URLSearchParams();
  for (const [key, value] of Object.entries(params)) {
    if (value === null || value === undefined) continue;
    for (const item of Array.isArray(value) ? value : [value]) query.append(key, String(item));
  }
  return query.toString();
}
