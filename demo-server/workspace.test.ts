import { apiClient } from '@/api/api-client';
import { getSignature } from '@/api/attachments/get-signature';
import { notify } from '@/api/attachments/notify';
import { uploadFile } from '@/api/attachments/upload-file';
import { UploadType } from '@/api/attachments/upload-type';
import { createBase } from '@/api/base/create-base';
import { deleteBase } from '@/api/base/delete-base';
import { getBaseById } from '@/api/base/get-base';
import { getBaseAll } from '@/api/base/get-base-all';
import { getBasePermission } from '@/api/base/get-base-permission';
import { updateBasePersonalOrder } from '@/api/base/update-base-personal-order';
import { createNewChat } from '@/api/chat/create-chat';
import { getRecentChats } from '@/api/chat/get-recent-chats';
import { getFields } from '@/api/field/get-fields';
import { createSpace } from '@/api/space/create-space';
import { getBaseList } from '@/api/space/get-base-list';
import { getSpaceList } from '@/api/space/get-space-list';
import { createTable } from '@/api/table/create-table';
import { getTableList } from '@/api/table/get-table-list';
import { getUserLastVisitListBase } from '@/api/user/last-visit/get-user-last-visit-list-base';
import { getUserLastVisitMap } from '@/api/user/last-visit/get-user-last-visit-map';
import { LastVisitResourceType } from '@/api/user/last-visit/last-visit';
import { updateUserLastVisit } from '@/api/user/last-visit/update-user-last-visit';
import { getViewList } from '@/api/view/get-view-list';
import { FieldType } from '@/core/fields/field-type';
import { SingleLineTextDisplayType } from '@/core/fields/show-as';

import { createApp } from './app';
import { connect } from './connect';
import { takeProblems } from './problems';
import { bases } from './workspace';

const { Base, Table } = LastVisitResourceType;

beforeAll(() => connect(createApp('.')));

afterEach(() => expect(takeProblems()).toEqual([]));

test('bases are listed in the order of their last visits, until the user moves one', async () => {
  const { data: space } = await createSpace({ name: 'Fieldwork' });
  expect((await getSpaceList()).data.at(-1)).toEqual({ ...space, role: 'owner' });
  const ids: string[] = [];
  for (const name of ['A', 'B', 'C']) ids.push((await createBase({ spaceId: space.id, name })).data.id);
  const [a, b, c] = ids;
  const list = async (orderBy: 'space' | 'personal') =>
    (await getBaseList({ spaceId: space.id }, { orderBy })).data.map(({ id }) => id);

  await updateUserLastVisit({ resourceType: Base, resourceId: c, parentResourceId: space.id });
  expect([await list('space'), await list('personal')]).toEqual([
    [a, b, c],
    [c, a, b],
  ]);
  await updateBasePersonalOrder({ baseId: c, anchorId: a, position: 'after' });
  await updateUserLastVisit({ resourceType: Base, resourceId: b, parentResourceId: space.id });
  expect([await list('space'), await list('personal')]).toEqual([
    [a, b, c],
    [a, c, b],
  ]);
  const { data: recent } = await getUserLastVisitListBase();
  expect(recent.list.slice(0, 2).map(({ resource }) => resource.name)).toEqual(['B', 'C']);
});

test('a deleted base takes its chats along', async () => {
  const { id } = (await createBase({ spaceId: bases[0].spaceId })).data;
  const { chatId } = (await createNewChat(id)).data;
  await deleteBase(id);
  await expect(getBaseById(id)).rejects.toMatchObject({ status: 404 });
  expect((await getRecentChats()).data.list.map((recent) => recent.id)).not.toContain(chatId);
});

test('a role decides what may be done in a base', async () => {
  const { data: all } = await getBaseAll({ orderBy: 'personal' });
  const granted = async (role: string) => {
    const { id } = all.find((base) => base.role === role)!;
    const { data } = await getBasePermission(id);
    return [data['base|delete'], data['record|update'], data['table|read']];
  };
  expect([await granted('owner'), await granted('editor'), await granted('viewer')]).toEqual([
    [true, true, true],
    [false, true, true],
    [false, false, true],
  ]);
});

test('a table is made with the requested fields, or with three fields and a grid', async () => {
  const baseId = bases[0].id;
  const email = {
    name: 'E-mail',
    type: FieldType.SingleLineText,
    options: { showAs: { type: SingleLineTextDisplayType.Email } },
  };
  const { data: people } = await createTable(baseId, { name: 'People', fields: [email], records: [] });
  expect(people).toMatchObject({ name: 'People', fields: [email], records: [] });
  const { data: plain } = await createTable(baseId);
  expect((await getFields(plain.id)).data).toEqual(plain.fields);
  expect([plain.fields.length, plain.views.map(({ type }) => type)]).toEqual([3, ['grid']]);
  const listed = (await getTableList(baseId)).data.find(({ id }) => id === plain.id)!;
  expect((await getViewList(plain.id)).data[0].id).toBe(listed.defaultViewId);

  const visit = { resourceType: Table, resourceId: plain.id, parentResourceId: baseId };
  await updateUserLastVisit({ ...visit, childResourceId: plain.views[0].id });
  const { data: visits } = await getUserLastVisitMap({ resourceType: Table, parentResourceId: baseId });
  expect(visits).toEqual({ [plain.id]: { resourceType: Table, resourceId: plain.views[0].id } });
});

test('a file has to be uploaded as it was announced, and must not be too large', async () => {
  const file = Buffer.from('Name\nAda,120').subarray(5);
  const sign = (contentLength: number) =>
    getSignature({ type: UploadType.ChatFile, contentType: 'text/csv', contentLength });
  await expect(sign(1e9)).rejects.toMatchObject({ status: 413 });

  const { token, requestHeaders } = (await sign(file.byteLength)).data;
  await expect(notify(token)).rejects.toMatchObject({ status: 404 });
  await expect(uploadFile(token, file, { 'Content-Type': 'image/png' })).rejects.toMatchObject({ status: 403 });
  await uploadFile(token, new Blob([file]), requestHeaders);
  await uploadFile(token, new Uint8Array(file.buffer, file.byteOffset, file.length), requestHeaders);
  const { data } = await notify(token, undefined, 'orders.csv');
  expect(data).toMatchObject({ token, size: 7, mimetype: 'text/csv' });
  expect((await apiClient.get(data.url.replace('/api', ''))).data).toBe('Ada,120');
});
