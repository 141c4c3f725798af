import { byShape, shapeOf } from './document-paths';
import { exampleOf } from './example-of';
import type { IOpenApiDocument } from './open-api-document';
import { getRoutes } from './route';
import { type ISampleRequest, SAMPLE_LANGUAGES } from './sample-languages';

type Schema = Record<string, any>;

/**
 * Writes a query with the parameters that the server requires. Some queries need more than that, and bring an example.
 */
function queryOf(parameters: Schema[] = [], components: Schema, example: Schema = {}): string {
  const query = new URLSearchParams();
  for (const { name, required, schema, ...parameter } of parameters) {
    if (parameter.in !== 'query' || !(required || name in example)) continue;
    const value = example[name] ?? exampleOf(schema, components);
    for (const item of Array.isArray(value) ? value : [value]) query.append(name, String(item));
  }
  return query.size ? `?${query}` : '';
}

function answerOf(responses: Schema): ISampleRequest['answer'] {
  const status = Object.keys(responses).find((one) => one.startsWith('2'));
  const [mimeType] = Object.keys((status && responses[status].content) ?? {});
  if (!mimeType) return 'status';
  return mimeType === 'application/json' ? 'json' : 'text';
}

/** The parts of a form that have to be sent. The first one is always the file. */
const formOf = ({ properties = {}, required = [] }: Schema, components: Schema): ISampleRequest['form'] =>
  Object.entries<Schema>(properties)
    .filter(([name], index) => index === 0 || required.includes(name))
    .map(([name, part], index) => (index === 0 ? [name] : [name, String(exampleOf(part, components))]));

/** Adds code that calls the operation, in several languages, to every operation in the document. */
export async function generateCodeSamples(document: IOpenApiDocument): Promise<void> {
  const components = (document.components?.schemas ?? {}) as Schema;
  const paths = byShape(document.paths);
  for (const { method, path, request: declared } of getRoutes()) {
    const operation: Schema | undefined = paths.get(shapeOf(path))?.[method];
    if (!operation) continue;
    const { 'application/json': json, 'multipart/form-data': form } = operation.requestBody?.content ?? {};
    const servers = operation.servers ?? document.servers;
    const request: ISampleRequest = {
      method: method.toUpperCase(),
      url: `${servers?.[0].url}${path}${queryOf(operation.parameters, components, declared?.query?.meta()?.example as Schema)}`,
      headers: { Authorization: 'Bearer <token>', ...(json && { 'Content-Type': 'application/json' }) },
      json: json && JSON.stringify(exampleOf(json.schema, components), null, 2),
      form: form && formOf(form.schema, components),
      answer: answerOf(operation.responses),
    };
    operation['x-codeSamples'] = SAMPLE_LANGUAGES.map(([lang, write]) => ({ lang, source: write(request) }));
  }
}
