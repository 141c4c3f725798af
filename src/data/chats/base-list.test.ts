import type { AxiosRequestConfig } from 'axios';

import { apiClient } from '@/api/api-client';

import { findInHistory } from './base-history';
import { fetchOwnList, type HomeTab } from './base-list';

const COUNT = 250;
const TABS: HomeTab[] = ['all', 'apps', 'routines'];

let requests = 0;

/** Serves a list of 250 rows. `pageFrom` gives the numbers of those that come, with the newest at 0, and `total` what is said. */
function serve(pageFrom: (offset: number, limit: number) => number[], total = COUNT) {
  requests = 0;
  apiClient.defaults.adapter = async (config: AxiosRequestConfig) => {
    if (++requests > 50) throw new Error('The reading does not end');
    const { offset, limit, skip = offset ?? 0, take = limit } = config.params;
    const rows = pageFrom(skip, take).map((number) => {
      const createdTime = new Date(1e12 - number).toISOString();
      return { id: `${number}`, chatId: `${number}`, name: '', createdTime, createdBy: 'usr' };
    });
    const data = { history: rows, list: rows, total };
    return { data, status: 200, statusText: '', headers: {}, config: config as never };
  };
}

const numbers = (from: number, to: number) =>
  Array.from({ length: Math.max(0, Math.min(to, COUNT) - from) }, (_, index) => from + index);
const short = (offset: number, limit: number) => numbers(offset, offset + Math.min(limit, 30));

const read = async (tab: HomeTab, limit: number) =>
  (await fetchOwnList(tab, 'bse', 'https://lists.example', limit)).chats.map(({ id }) => Number(id));

test.each(TABS)('all that "%s" has of a base is read, however few rows come at once', async (tab) => {
  serve((offset, limit) => numbers(offset, offset + limit));
  expect(await read(tab, Infinity)).toEqual(numbers(0, COUNT));
  expect(requests).toBe(3);
  serve(short);
  expect(await read(tab, Infinity)).toEqual(numbers(0, COUNT));
  // Something new comes to the top while the list is read, so each page begins with a row of the last one.
  serve((offset, limit) => short(Math.max(0, offset - 1), limit));
  expect((await read(tab, 143)).slice(0, 143)).toEqual(numbers(0, 143));
});

test.each<[string, Parameters<typeof serve>[0]]>([
  ['gives nothing behind its last row', short],
  ['repeats its last rows', (offset, limit) => short(Math.min(offset, COUNT - 30), limit)],
  ['always gives its first rows', (_, limit) => short(0, limit)],
])('the reading ends at a server that never says so and %s', async (_, pageFrom) => {
  for (const tab of TABS) {
    serve(pageFrom, 1e6);
    await read(tab, Infinity);
  }
});

test('a single chat is found behind short pages', async () => {
  serve(short);
  const { chats } = await findInHistory('bse', '245', 'https://lists.example');
  expect(chats).toMatchObject([{ id: '245' }]);
});
