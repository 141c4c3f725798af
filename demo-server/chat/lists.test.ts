import { appChat } from '@/api/app/app-chat';
import { getAppChatGenerationStatus } from '@/api/app/get-app-chat-generation-status';
import { stopAppChat } from '@/api/app/stop-app-chat';
import { chatArchive } from '@/api/chat/archive-chat';
import { createNewChat } from '@/api/chat/create-chat';
import { getArchivedChats } from '@/api/chat/get-archived-chats';
import { getChatHistory } from '@/api/chat/get-chat-history';
import { getChatMessages } from '@/api/chat/get-chat-messages';
import { getChatSandboxFileGrant } from '@/api/chat/get-chat-sandbox-file-grant';
import { getRecentChats } from '@/api/chat/get-recent-chats';
import { markChatRead } from '@/api/chat/mark-chat-read';
import { restoreArchivedChat } from '@/api/chat/restore-archived-chat';
import { updateChatOrder } from '@/api/chat/update-chat-order';

import { createApp } from '../app';
import { connect } from '../connect';
import { takeProblems } from '../problems';
import { bases } from '../workspace';
import { getChat, listChats } from './chats';
import { setPace } from './pace';

const app = createApp('.');
const [onboarding, stock] = bases.map(({ id }) => id);

beforeAll(async () => {
  setPace(0);
  await connect(app);
});

afterEach(() => expect(takeProblems()).toEqual([]));

const idOf = (name: string) => listChats().find((chat) => chat.name === name)!.id;

test('a long chat is read back to its start, page by page', async () => {
  const chatId = idOf('A year of questions');
  const ids: string[] = [];
  for (let hasMore = true; hasMore;) {
    const { data } = await getChatMessages(onboarding, chatId, { limit: 100, before: ids[0] });
    ids.unshift(...data.messages.map(({ id }) => id));
    hasMore = data.hasMore!;
  }
  expect(ids).toEqual(getChat(chatId)!.messages.map(({ id }) => id));
  expect(ids).toHaveLength(800);
});

test('the history lists the chats of one base page by page, and those of other users only if the whole base is requested', async () => {
  const { data } = await getChatHistory(onboarding, undefined, { limit: 20, offset: 20 });
  expect(data.history).toHaveLength(20);
  expect(data.total).toBeGreaterThan(40);
  const apps = async (scope?: any) => (await getChatHistory(stock, 'appGen', { scope })).data.history;
  expect([await apps(), await apps('base')]).toEqual([[], [expect.objectContaining({ canManage: false })]]);
});

test('a chat that was moved keeps its place, and newer chats appear above it', async () => {
  const before = (await getChatHistory(stock)).data.history.map(({ id }) => id);
  await updateChatOrder(stock, before[0], { anchorId: before[2], position: 'after' });
  const { data } = await createNewChat(stock);
  const after = (await getChatHistory(stock)).data.history.map(({ id }) => id);
  expect(after).toEqual([data.chatId, before[1], before[2], before[0], ...before.slice(3)]);
});

test('a chat is unread until it is read, and an archived one can be restored', async () => {
  const chatId = idOf('Fehlende Teile');
  const find = async () => (await getChatHistory(stock)).data.history.find(({ id }) => id === chatId);
  getChat(chatId)!.readTime = '';
  expect(await find()).toMatchObject({ unread: true, state: 'completed' });
  await markChatRead(stock, chatId);
  expect(await find()).toMatchObject({ unread: false, state: 'idle' });

  const { total } = (await getArchivedChats()).data;
  await chatArchive(stock, chatId);
  expect(await find()).toBeUndefined();
  const after = (await getArchivedChats({ limit: 1 })).data;
  expect(after).toMatchObject({ total: total + 1, archived: [{ id: chatId, baseId: stock }] });
  await restoreArchivedChat(chatId);
  expect(await find()).toBeDefined();
});

test('there is a chat that uses every tool and waits for an answer', async () => {
  const chatId = idOf('Every tool and question');
  while (!getChat(chatId)!.reply!.isWaitingOnUser) await new Promise((resolve) => setTimeout(resolve, 5));
  const recent = (await getRecentChats({ limit: 5 })).data.list.find(({ id }) => id === chatId);
  expect(recent).toMatchObject({ state: 'waiting_input', baseName: bases[0].name });
});

test('the files of a sandbox open with its grant only', async () => {
  const { baseUrl, token, uploadsDir } = (await getChatSandboxFileGrant(onboarding, idOf('A year of questions'))).data;
  const read = async (path: string) => app.request(`${baseUrl}/v1/files${path}`);
  expect((await read('?token=wrong')).status).toBe(401);
  const { entries } = await (await read(`?path=${uploadsDir}&token=${token}`)).json();
  expect(entries).toMatchObject([{ name: 'orders.csv', type: 'file' }]);
  const file = await read(`/content?path=${entries[0].path}&token=${token}`);
  expect([file.headers.get('Content-Type'), await file.text()]).toEqual([
    'text/csv; charset=utf-8',
    expect.stringContaining('佐藤'),
  ]);
});

test('an app chat answers at the paths of its app', async () => {
  const { data: sent } = await appChat(onboarding, 'appDemo000000000001', { message: 'Add a map' });
  const { data } = await getAppChatGenerationStatus(onboarding, 'appDemo000000000001');
  expect(data).toMatchObject({ generationState: 'running', messageId: getChat(sent.chatId!)!.messages.at(-1)!.id });
  await stopAppChat(onboarding, 'appDemo000000000001');
  expect(getChat(sent.chatId!)!.reply!.isOver).toBe(true);
});
