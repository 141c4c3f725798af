import type { IOpenApiDocument } from './open-api-document';
import { getRoutes } from './route';

type Schema = Record<string, any>;

interface ISampleRequest {
  method: string;
  url: string;
  headers: Record<string, string>;
  body?: string;
}

const indent = (text: string) => text.replaceAll('\n', '\n  ');

const fetchCall = ({ method, url, headers, body }: ISampleRequest) => {
  const options = { method, headers, ...(body && { body: 'BODY' }) };
  const text = JSON.stringify(options, null, 2).replace('"BODY"', `JSON.stringify(${indent(body ?? '')})`);
  return `const response = await fetch(${JSON.stringify(url)}, ${text});\nconsole.log(await response.json());`;
};

const shellQuote = (text: string) => `'${text.replaceAll("'", `'\\''`)}'`;

const LANGUAGES: [label: string, write: (request: ISampleRequest) => string][] = [
  [
    'Shell',
    ({ method, url, headers, body }) =>
      [
        `curl --request ${method} ${shellQuote(url)}`,
        ...Object.entries(headers).map(([name, value]) => `--header ${shellQuote(`${name}: ${value}`)}`),
        ...(body ? [`--data ${shellQuote(body)}`] : []),
      ].join(' \\\n  '),
  ],
  ['JavaScript', fetchCall],
  ['Node.js', (request) => `// Node.js 18 or later\n${fetchCall(request)}`],
  [
    'Python',
    ({ method, url, headers, body }) =>
      [
        'import json',
        'import requests',
        '',
        ...(body ? [`body = json.loads(r"""${body}""")`] : []),
        `response = requests.request(${JSON.stringify(method)}, ${JSON.stringify(url)}, headers=${JSON.stringify(headers)}${body ? ', json=body' : ''})`,
        'print(response.json())',
      ].join('\n'),
  ],
];

/** A value that the schema would accept, to show a reader its shape. */
function exampleOf(schema: Schema, components: Schema, depth = 0): unknown {
  if (schema.$ref) return depth > 8 ? {} : exampleOf(components[schema.$ref.split('/').pop()], components, depth + 1);
  if (schema.example !== undefined) return schema.example;
  if (schema.enum) return schema.enum[0];
  const variant = schema.oneOf?.[0] ?? schema.anyOf?.[0] ?? schema.allOf?.[0];
  if (variant) return exampleOf(variant, components, depth + 1);
  if (schema.type === 'array') return [exampleOf(schema.items ?? {}, components, depth + 1)];
  if (schema.type === 'number' || schema.type === 'integer') return schema.minimum ?? 0;
  if (schema.type === 'boolean') return true;
  if (schema.type === 'string') return 'string';
  return Object.fromEntries(
    Object.entries<Schema>(schema.properties ?? {}).map(([key, member]) => [
      key,
      exampleOf(member, components, depth + 1),
    ]),
  );
}

/** Adds ready-made client code to every operation of the document, in place. */
export async function generateCodeSamples(document: IOpenApiDocument): Promise<void> {
  const components = (document.components?.schemas ?? {}) as Schema;
  for (const { method, path } of getRoutes()) {
    const operation: Schema | undefined = document.paths?.[path]?.[method];
    if (!operation) continue;
    const schema = operation.requestBody?.content?.['application/json']?.schema;
    const request: ISampleRequest = {
      method: method.toUpperCase(),
      url: `${document.servers?.[0].url}${path}`,
      headers: { Authorization: 'Bearer <token>', ...(schema && { 'Content-Type': 'application/json' }) },
      body: schema && JSON.stringify(exampleOf(schema, components), null, 2),
    };
    operation['x-codeSamples'] = LANGUAGES.map(([lang, write]) => ({ lang, source: write(request) }));
  }
}
