import { createApp as addApp } from '@/api/app/create-app';
import { getApp } from '@/api/app/get-app';
import { getAppList } from '@/api/app/get-app-list';
import { BaseNodeResourceType } from '@/api/base-node/base-node-resource-type';
import { createBaseNode } from '@/api/base-node/create-base-node';
import { deleteBaseNode } from '@/api/base-node/delete-base-node';
import { duplicateBaseNode } from '@/api/base-node/duplicate-base-node';
import { getBaseNodeTree } from '@/api/base-node/get-base-node-tree';
import { moveBaseNode } from '@/api/base-node/move-base-node';
import { updateBaseNode } from '@/api/base-node/update-base-node';
import { chatArchive } from '@/api/chat/archive-chat';
import { ChatHistoryScope, getChatHistory } from '@/api/chat/get-chat-history';
import { getFields } from '@/api/field/get-fields';
import { getNotificationList } from '@/api/notification/get-notification-list';
import { getNotificationUnreadCount } from '@/api/notification/get-notification-unread-count';
import { notificationReadAll } from '@/api/notification/notification-read-all';
import { updateNotificationStatus } from '@/api/notification/update-notification-status';
import { addPin } from '@/api/pin/add-pin';
import { deletePin } from '@/api/pin/delete-pin';
import { getPinList } from '@/api/pin/get-pin-list';
import { PinType } from '@/api/pin/pin-type';
import { activateRoutine } from '@/api/routine/activate-routine';
import { deactivateRoutine } from '@/api/routine/deactivate-routine';
import { getRoutine } from '@/api/routine/get-routine';
import { getRoutineRunList } from '@/api/routine/get-routine-run-list';
import { RoutineTriggerType } from '@/api/routine/routine-trigger';
import { runNowRoutine } from '@/api/routine/run-now-routine';
import { updateRoutine } from '@/api/routine/update-routine';
import { getSpaceHome, type IGetSpaceHomeRo } from '@/api/space-home/get-space-home';
import { NotificationStatesEnum } from '@/core/realtime/notification';

import { createApp } from './app';
import { listChats } from './chat/chats';
import { setPace } from './chat/pace';
import { connect } from './connect';
import { takeProblems } from './problems';
import { bases } from './workspace';

const baseId = bases[0].id;

beforeAll(async () => {
  setPace(0);
  await connect(createApp('.'));
});

afterEach(() => expect(takeProblems()).toEqual([]));

test('the home of a space is read page by page, with what every base holds', async () => {
  const { spaceId } = bases[0];
  const read = async (query: IGetSpaceHomeRo) => (await getSpaceHome(spaceId, query)).data;
  const { projects, total } = await read({});
  const second = await read({ limit: 1, offset: 1, tab: 'all', preview: 2 });
  expect([total, second.projects[0].base]).toEqual([projects.length, projects[1].base]);
  expect(second.projects[0].chats).toEqual(projects[1].chats!.slice(0, 2));

  const find = async (tab: IGetSpaceHomeRo['tab']) =>
    (await read({ tab })).projects.find(({ base }) => base.id === baseId)!;
  const apps = (await getAppList(baseId)).data;
  const runs = (await getChatHistory(baseId, 'routine', { scope: ChatHistoryScope.Base })).data;
  expect(await find('apps')).toMatchObject({ total: apps.total, apps: apps.list.map(({ id }) => ({ id })) });
  expect(await find('routines')).toMatchObject({ total: runs.total, chats: runs.history });
});

test('nodes are made, renamed, copied, moved and deleted', async () => {
  const readNames = async (parentId: string | null) =>
    (await getBaseNodeTree(baseId)).data.nodes
      .filter((node) => node.parentId === parentId)
      .sort((one, other) => one.order - other.order)
      .map(({ resourceMeta }) => resourceMeta.name);
  const before = await readNames(null);
  const create = async (name: string, resourceType: BaseNodeResourceType.Folder | BaseNodeResourceType.App) =>
    (await createBaseNode(baseId, { resourceType, name })).data.id;

  const folder = await create('Plans', BaseNodeResourceType.Folder);
  const app = await create('Map', BaseNodeResourceType.App);
  await updateBaseNode(baseId, app, { name: 'City map' });
  await duplicateBaseNode(baseId, app, {});
  expect(await readNames(null)).toEqual([...before, 'Plans', 'City map', 'City map copy']);

  await moveBaseNode(baseId, app, { parentId: folder });
  await moveBaseNode(baseId, folder, {
    anchorId: (await getBaseNodeTree(baseId)).data.nodes[0].id,
    position: 'before',
  });
  expect([await readNames(null), await readNames(folder)]).toEqual([
    ['Plans', ...before, 'City map copy'],
    ['City map'],
  ]);

  await deleteBaseNode(baseId, folder);
  expect([await readNames(null), await readNames(folder)]).toEqual([[...before, 'City map copy'], []]);
});

test('a copy has what the original has, but is neither published nor active', async () => {
  const { nodes } = (await getBaseNodeTree(baseId)).data;
  const copy = async (name: string) => {
    const { id, resourceId } = nodes.find(({ resourceMeta }) => resourceMeta.name === name)!;
    return [resourceId, (await duplicateBaseNode(baseId, id, {})).data.resourceId];
  };
  const readFields = async (tableId: string) => (await getFields(tableId)).data.map(({ name, type }) => [name, type]);
  const [visits, visitsCopy] = await copy('Visits');
  expect(await readFields(visitsCopy)).toEqual(await readFields(visits));

  const [summary, summaryCopy] = await copy('Morning summary');
  const { config } = (await getRoutine(baseId, summary)).data;
  expect((await getRoutine(baseId, summaryCopy)).data).toMatchObject({ status: 'draft', config });

  const [, plannerCopy] = await copy('Visit planner');
  expect((await getApp(baseId, plannerCopy)).data).toMatchObject({ version: 4, accessUrl: null });

  const [, customersCopy] = await copy('Customers');
  const after = (await getBaseNodeTree(baseId)).data.nodes;
  const { id } = after.find(({ resourceId }) => resourceId === customersCopy)!;
  const inside = after.filter(({ parentId }) => parentId === id).map(({ resourceMeta }) => resourceMeta.name);
  expect(inside).toEqual(['Visits', 'Companies', 'جهات الاتصال', 'Archive', 'Visits copy']);
});

test('who may only look at a base changes nothing in it', async () => {
  const { id } = bases.find(({ name }) => name === 'دليل العلامة التجارية')!;
  const { nodes } = (await getBaseNodeTree(id)).data;
  await expect(deleteBaseNode(id, nodes[0].id)).rejects.toMatchObject({ status: 403 });
});

test('the inbox is read page by page, and notifications that were read move to the other list', async () => {
  const unread = async () => (await getNotificationUnreadCount()).data.unreadCount;
  const readAll = async (notifyStates: NotificationStatesEnum) => {
    const ids: string[] = [];
    let cursor: string | null | undefined;
    do {
      const { data } = await getNotificationList({ notifyStates, cursor });
      ids.push(...data.notifications.map(({ id }) => id));
      cursor = data.nextCursor;
    } while (cursor);
    return new Set(ids);
  };
  const [first] = await readAll(NotificationStatesEnum.Unread);
  expect([await unread(), (await readAll(NotificationStatesEnum.Read)).size]).toEqual([4, 56]);
  await updateNotificationStatus({ notificationId: first, updateNotifyStatusRo: { isRead: true } });
  expect(await unread()).toBe(3);
  await notificationReadAll();
  expect([await unread(), (await readAll(NotificationStatesEnum.Read)).size]).toEqual([0, 60]);
});

test('pinned chats are listed until they are unpinned or archived', async () => {
  const readPins = async () => (await getPinList({ type: PinType.Chat })).data.map(({ id }) => id);
  const [{ id }, other] = (await getChatHistory(baseId)).data.history.filter(({ pinned }) => !pinned);
  const before = await readPins();
  await addPin({ type: PinType.Chat, id });
  await addPin({ type: PinType.Chat, id: other.id });
  expect(await readPins()).toEqual([...before, id, other.id]);
  await deletePin({ type: PinType.Chat, id });
  await chatArchive(baseId, other.id);
  expect(await readPins()).toEqual(before);
});

test('a new app needs only a name, and is the first in the list', async () => {
  const { data } = await addApp(baseId, { name: 'Parking' });
  const { list, total } = (await getAppList(baseId, { take: 1 })).data;
  expect([list.map(({ id }) => id), total > 1]).toEqual([[data.id], true]);
  expect((await getApp(baseId, data.id)).data).toMatchObject({ name: 'Parking', hasCode: false });
});

test('a routine runs on its schedule once it has a prompt, and also on request', async () => {
  const { resourceId } = (await createBaseNode(baseId, { resourceType: BaseNodeResourceType.Routine, name: 'Greet' }))
    .data;
  await expect(activateRoutine(baseId, resourceId)).rejects.toMatchObject({ status: 400 });

  const trigger = {
    type: RoutineTriggerType.Schedule,
    timezone: 'Asia/Tokyo',
    starting: '2040-01-01T00:00:00Z',
  } as const;
  const config = { prompt: 'Say hello', trigger: { ...trigger, rrule: 'FREQ=WEEKLY;BYDAY=MO;BYHOUR=8;BYMINUTE=30' } };
  await updateRoutine(baseId, resourceId, { config });
  const { data } = await activateRoutine(baseId, resourceId);
  expect(data).toMatchObject({ status: 'active', config, nextRunAt: '2040-01-01T23:30:00.000Z' });
  await deactivateRoutine(baseId, resourceId);
  expect((await getRoutine(baseId, resourceId)).data).toMatchObject({ status: 'inactive', nextRunAt: null });

  const { data: started } = await runNowRoutine(baseId, resourceId);
  const chat = listChats().at(-1)!;
  while (chat.routine!.status === 'running') await new Promise((resolve) => setTimeout(resolve, 5));
  const [run] = (await getChatHistory(baseId, 'routine', { scope: ChatHistoryScope.Base })).data.history;
  expect(run).toMatchObject({ name: 'Greet', routine: { routineId: resourceId, status: 'success' } });
  expect(started).toEqual({ outcome: 'run', runId: run.routine!.runId });
  const { runs } = (await getRoutineRunList(baseId, resourceId)).data;
  expect(runs).toMatchObject([
    { id: run.routine!.runId, chatId: run.id, status: 'success', spent: expect.any(Number) },
  ]);
});
