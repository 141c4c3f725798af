type Schema = Record<string, any>;

const MAX_DEPTH = 8;

const FORMATS: Record<string, string> = {
  email: 'user@example.com',
  uri: 'https://example.com',
  uuid: '7c0e3f5a-2b1d-4c6e-9f80-1a2b3c4d5e6f',
  'date-time': '2026-01-31T08:00:00Z',
  date: '2026-01-31',
};

/**
 * Makes a value that the schema accepts, without its optional properties. Where a schema asks for more than can be seen
 * from it, it has an example.
 */
export function exampleOf(schema: Schema, components: Schema, depth = 0): unknown {
  const inside = (part: Schema) => exampleOf(part, components, depth + 1);
  if (depth > MAX_DEPTH) return {};
  if (schema.example !== undefined) return schema.example;
  if (schema.$ref) return inside(components[schema.$ref.split('/').pop()]);
  if (schema.enum) return schema.enum[0];
  if (schema.allOf) return Object.assign({}, ...schema.allOf.map(inside));
  const variant = schema.oneOf?.[0] ?? schema.anyOf?.[0];
  if (variant) return inside(variant);
  if (schema.type === 'array') return [inside(schema.items ?? {})];
  if (schema.type === 'number' || schema.type === 'integer') {
    return (schema.minimum ?? 0) + (schema.exclusiveMinimum ? 1 : 0);
  }
  if (schema.type === 'boolean') return true;
  if (schema.type === 'string') return FORMATS[schema.format] ?? 'string'.padEnd(schema.minLength ?? 0, '-');
  const required: string[] = schema.required ?? [];
  return Object.fromEntries(required.map((name) => [name, inside(schema.properties[name])]));
}
