import { z } from 'zod';

import { shapeOf } from './document-paths';
import './index';
import { getOpenApiDocumentation } from './root';
import { getRoutes, registerRoute } from './route';

const operationsOf = (document: { paths?: object }) =>
  Object.entries(document.paths ?? {}).flatMap(([path, methods]) =>
    Object.entries<any>(methods).map(([method, operation]) => ({ key: `${method} ${path}`, operation })),
  );

test('every route that is declared can be documented, with a client sample in four languages', async () => {
  const document = await getOpenApiDocumentation({ origin: 'https://one.example', snippet: true });
  const operations = operationsOf(document);
  const withoutNames = (keys: string[]) => [...new Set(keys.map((key) => shapeOf(key)))].sort();
  expect(withoutNames(operations.map(({ key }) => key))).toEqual(
    withoutNames(getRoutes().map(({ method, path }) => `${method} ${path}`)),
  );
  for (const { operation } of operations) {
    expect(operation.security).toEqual([{ bearerAuth: [] }]);
    expect(operation['x-codeSamples'].map(({ lang }: any) => lang)).toEqual([
      'Shell',
      'JavaScript',
      'Node.js',
      'Python',
    ]);
  }
});

test('the document describes values as they are sent: lists with brackets, patterns without flags, null as null', async () => {
  const document = await getOpenApiDocumentation();
  const queryOf = (path: string) =>
    (document.paths[path].get!.parameters as { in: string; name: string }[])
      .filter((parameter) => parameter.in === 'query')
      .map(({ name }) => name);
  expect(queryOf('/table/{tableId}/field')).toEqual(['viewId', 'filterHidden', 'projection[]']);
  expect(queryOf('/v2/integrity/table/{tableId}/check-stream')).toEqual(['statuses']);
  expect(JSON.stringify(document).match(/"pattern":"[^"]*\/[a-z]+"/)).toBeNull();
  // In a union, a schema for any value would make the other forms useless.
  expect(JSON.stringify(document).match(/,{}]/)).toBeNull();
  const unsubscribed: any = document.paths['/unsubscribe/list/{baseId}'].get!.responses[200];
  const [entry] = unsubscribed.content['application/json'].schema.properties.data.items.oneOf;
  expect(entry.properties.sourceMetaData).toMatchObject({ nullable: true, enum: [null] });
  // Without a word on its members, a generated client could fill none.
  const plugin: any = document.paths['/plugin'].post!.requestBody;
  expect(plugin.content['application/json'].schema.properties.i18n).toMatchObject({ additionalProperties: true });
});

test('the document describes a parameter by the value that the server reads from it', async () => {
  const document = await getOpenApiDocumentation({ tags: ['admin'] });
  const queryOf = (path: string) =>
    (document.paths[path].get!.parameters as { name: string; schema: object }[]).map(({ name, schema }) => [
      name,
      schema,
    ]);
  // A parameter can't be null, although the generator says so of numbers that are read from a text.
  expect(queryOf('/admin/sandbox/sessions')).toContainEqual(['limit', { type: 'number' }]);
  expect(queryOf('/admin/v2-rollout/jobs/latest')).toContainEqual(['includeBases', { type: 'boolean', default: true }]);
});

test('an operation has to fit all filters, and a document without operations has no security scheme', async () => {
  const signin = await getOpenApiDocumentation({ tags: ['auth'], methods: ['post'], paths: ['/auth/signin'] });
  expect(operationsOf(signin).map(({ key }) => key)).toEqual(['post /auth/signin']);
  const none = await getOpenApiDocumentation({ tags: ['auth'], methods: ['put'] });
  expect([none.paths, none.components?.securitySchemes, none.tags]).toEqual([{}, undefined, undefined]);
});

describe('a route of its own', () => {
  const declare = (route: object) =>
    registerRoute({ method: 'get', path: '/held', responses: { 200: { description: 'x' } }, tags: ['held'], ...route });
  afterEach(() => void getRoutes().pop());

  test('a title becomes metadata of the documentation site, and its tag group is listed', async () => {
    declare({ title: 'Patch project', description: 'Patches', tags: ['base'] });
    const document = await getOpenApiDocumentation({ paths: ['/held'] });
    const [{ operation }] = operationsOf(document);
    expect(operation['x-mint'].metadata).toEqual({
      title: 'Patch project',
      sidebarTitle: 'Patch project',
      description: 'Patches',
    });
    expect([operation.title, document.tags]).toEqual([undefined, [{ name: 'base', 'x-group': 'project' }]]);
  });

  test('a schema without a type fails, and the console says how to find it', async () => {
    const log = jest.spyOn(console, 'error').mockImplementation();
    declare({ request: { body: { content: { 'application/json': { schema: z.custom<Blob>() } } } } });
    await expect(getOpenApiDocumentation({ paths: ['/held'] })).rejects.toMatchObject({
      message: expect.stringContaining('Unknown zod'),
    });
    expect(log.mock.calls.join()).toContain('OpenAPI Schema Generation Error');
    log.mockRestore();
  });

  test('a path that does not begin with a slash is refused', async () => {
    declare({ path: 'held' });
    await expect(getOpenApiDocumentation({ paths: ['held'] })).rejects.toThrow('Path should start with /: held');
  });
});
