import { apiClient } from './api-client';
import { uploadFile } from './attachments/upload-file';
import { getFields } from './field/get-fields';
import { getSpaceCollaboratorList } from './space/get-space-collaborator-list';
import { getSpaceUniqueCollaboratorList } from './space/get-space-unique-collaborator-list';

async function requestOf(call: () => Promise<unknown>) {
  const adapter = jest.fn(async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config }));
  apiClient.defaults.adapter = adapter;
  await call();
  const [config] = adapter.mock.calls[0];
  return { query: decodeURI(apiClient.getUri(config).split('?')[1] ?? ''), headers: config.headers };
}

test.each([
  ['fields', () => getFields('tbl1', { filterHidden: false }), ''],
  [
    'collaborators',
    () => getSpaceCollaboratorList('spc1', { includeSystem: false, includeBase: true, skip: 0 }),
    'includeBase=true&skip=0',
  ],
  ['principals', () => getSpaceUniqueCollaboratorList('spc1', { includeSystem: false }), ''],
])('a flag that is off is no part of the query: %s', async (_, call, query) => {
  expect((await requestOf(call)).query).toBe(query);
});

test('a list of one is still sent as a list', async () => {
  expect((await requestOf(() => getFields('tbl1', { projection: ['fld1'] }))).query).toBe('projection[]=fld1');
});

test.each([undefined, 'shr2'])('an upload is made through the given share alone: %s', async (shareId) => {
  const own = { 'orv-share-id': 'shr1', 'content-type': 'image/png' };
  const { headers } = await requestOf(() => uploadFile('tok1', new ArrayBuffer(1), own, shareId));
  const sent = Object.entries<string>(headers.toJSON()).filter(([name]) => /^(orv|content)/i.test(name));
  expect(sent.map(([, value]) => value)).toEqual(['image/png', ...(shareId ? [shareId] : [])]);
});
