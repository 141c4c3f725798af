import type { AxiosRequestConfig } from 'axios';

import { apiClient } from '@/api/api-client';

import { fetchBaseHistory, HISTORY_TYPES } from './base-history';

type Answer = { history: object[]; total: number };

/** How a server answers by the type of chats that is asked for. */
let answers: Record<string, Answer>;
let asked: string[];

const row = (id: string, more?: object) => ({ id, name: id, createdTime: '2026-01-01', createdBy: 'usr', ...more });
const none: Answer = { history: [], total: 0 };
const untyped: Answer = { history: [row('a'), row('b')], total: 30 };

beforeEach(() => {
  asked = [];
  apiClient.defaults.adapter = async (config: AxiosRequestConfig) => {
    const name = config.url!.endsWith('/app/list') ? 'apps' : (config.params.type ?? 'untyped');
    asked.push(name);
    if (!answers[name]) throw new Error(`no ${name}`);
    return { data: answers[name], status: 200, statusText: '', headers: {}, config: config as never };
  };
});

test('an old server is asked for its chats and for those of apps, and the list of apps says which chat belongs to which app', async () => {
  const appGen = { history: [row('c', { resourceId: 'app1' }), row('d')], total: 2 };
  answers = { [HISTORY_TYPES]: none, untyped, appGen, apps: { list: [{ id: 'app2', chatId: 'd' }] } as never };
  const { chats, total } = await fetchBaseHistory('bse', 'https://old.example', { limit: 3 });
  expect(chats.map(({ id, isApp, appId }) => [id, isApp, appId])).toEqual([
    ['a', false, undefined],
    ['b', false, undefined],
    ['c', true, 'app1'],
    ['d', true, 'app2'],
  ]);
  expect(total).toBe(32);

  delete (answers as Partial<typeof answers>).apps;
  expect((await fetchBaseHistory('bse', 'https://old.example')).chats.at(-1)).toMatchObject({ isApp: true });
});

test('a server that has once listed chats by their types is not asked in the old way when it has none', async () => {
  answers = { [HISTORY_TYPES]: untyped, untyped, appGen: none };
  await fetchBaseHistory('bse', 'https://new.example');
  answers[HISTORY_TYPES] = none;
  expect((await fetchBaseHistory('bse', 'https://new.example')).chats).toEqual([]);
  expect(asked).toEqual([HISTORY_TYPES, HISTORY_TYPES]);
  expect((await fetchBaseHistory('bse', 'https://old.example')).chats).toHaveLength(2);
});

test('the server is not asked in the old way after a failure', async () => {
  answers = { untyped, appGen: none };
  await expect(fetchBaseHistory('bse', 'https://down.example')).rejects.toThrow();
  expect(asked).toEqual([HISTORY_TYPES]);
});
