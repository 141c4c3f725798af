import { AxiosError, type InternalAxiosRequestConfig } from 'axios';

import { Role } from '@/core/access/role';

import { getTableQueryOpsOverview } from './admin/observability/table-query-ops/get-table-query-ops-overview';
import { getUserListForAdmin } from './admin/user/get-user-list-for-admin';
import { apiClient } from './api-client';
import { uploadFile } from './attachments/upload-file';
import { getWorkflowList } from './automation/workflow/get-workflow-list';
import { getBaseCollaboratorList } from './base/get-base-collaborator-list';
import { getUserCollaborators } from './base/get-user-collaborators';
import { exportCsvFromTable } from './export/export-csv-from-table';
import { getFields } from './field/get-fields';
import { getPluginCenterList } from './plugin/get-plugin-center-list';
import { getSpaceCollaboratorList } from './space/get-space-collaborator-list';
import { getSpaceUniqueCollaboratorList } from './space/get-space-unique-collaborator-list';
import { getTemplateDetail } from './template/get-template-detail';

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
  [
    'collaborators of a project',
    () => getBaseCollaboratorList('bse1', { includeSystem: false, role: [Role.Owner] }),
    'role[]=owner',
  ],
  ['users of a project', () => getUserCollaborators('bse1', { includeSystem: false, take: 5 }), 'take=5'],
  ['principals', () => getSpaceUniqueCollaboratorList('spc1', { includeSystem: false }), ''],
  ['workflows', () => getWorkflowList('bse1', false), ''],
  ['users for the administrator', () => getUserListForAdmin({ includeDeleted: false, page: 2 }), 'page=2'],
  ['query advice', () => getTableQueryOpsOverview({ includeSearchAccessPaths: false, take: 5 }), 'take=5'],
  ['a template', () => getTemplateDetail('tpl1', { featured: false, categoryId: 'tpc1' }), 'categoryId=tpc1'],
])('a flag that is off is left out of the query: %s', async (_, call, query) => {
  expect((await requestOf(call)).query).toBe(query);
});

test('a list of one is still sent as a list', async () => {
  expect((await requestOf(() => getFields('tbl1', { projection: ['fld1'] }))).query).toBe('projection[]=fld1');
});

test('without positions, and with an empty list of them, all plugins are asked for', async () => {
  expect((await requestOf(() => getPluginCenterList([]))).query).toBe('');
});

test('an exported table is not parsed, and a refused export has the message of the server', async () => {
  const answer = (data: string, status: number) => async (config: InternalAxiosRequestConfig) => {
    const response = { data, status, statusText: '', headers: {}, config };
    if (status === 200) return response;
    throw new AxiosError('Refused', undefined, config, undefined, response);
  };
  apiClient.defaults.adapter = answer('"Name"', 200);
  expect((await exportCsvFromTable('tbl1')).data).toBe('"Name"');
  apiClient.defaults.adapter = answer('{"message":"Too large"}', 413);
  await expect(exportCsvFromTable('tbl1')).rejects.toMatchObject({ message: 'Too large', status: 413 });
});

test.each([undefined, 'shr2'])('the header of an upload names the given share, and no other: %s', async (shareId) => {
  const own = { 'orv-share-id': 'shr1', 'content-type': 'image/png' };
  const { headers } = await requestOf(() => uploadFile('tok1', new ArrayBuffer(1), own, shareId));
  const sent = Object.entries<string>(headers.toJSON()).filter(([name]) => /^(orv|content)/i.test(name));
  expect(sent.map(([, value]) => value)).toEqual(['image/png', ...(shareId ? [shareId] : [])]);
});

test.each([
  [new Blob(['x'], { type: 'image/png' }), 'image/png'],
  [new Uint8Array(1), 'application/octet-stream'],
])('a file without a type is not sent as a form: %p', async (file, type) => {
  const { headers } = await requestOf(() => uploadFile('tok1', file));
  expect(headers.getContentType()).toBe(type);
});
