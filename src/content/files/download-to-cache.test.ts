import { Directory, File, Paths } from 'expo-file-system';

import type { IUserMeVo } from '@/api/auth/user-me';
import { deleteDownloads } from '@/device/files/downloads';
import { useSessionStore } from '@/shell/session/session-store';

import { downloadToCache } from './download-to-cache';

const fetchMock = jest.spyOn(globalThis, 'fetch');
const answerWith = (body: BodyInit, init?: ResponseInit) =>
  fetchMock.mockImplementation(async () => new Response(body, init));
const kept = () => (downloads.exists ? downloads.list() : []);
const downloads = new Directory(Paths.cache, 'downloads');

beforeEach(deleteDownloads);

test('a file is fetched as the client and kept whole, under its own name', async () => {
  const headers = {
    'Content-Type': 'Text/CSV; charset=utf-8',
    'Content-Disposition': 'attachment; filename="a [b] 50%.csv"',
  };
  answerWith('a,b\n', { headers });
  useSessionStore.getState().setServerUrl('https://example.com');
  const file = await downloadToCache('https://example.com/api/export/1');
  expect(file).toMatchObject({ name: 'a [b] 50%.csv', mimeType: 'text/csv' });
  // The device's own file system refuses these characters in an address.
  expect(file.uri).not.toMatch(/[[\]^]/);
  expect([new File(file.uri).name, new File(file.uri).textSync()]).toEqual([file.name, 'a,b\n']);
  expect(fetchMock).toHaveBeenCalledWith('https://example.com/api/export/1', {
    credentials: 'include',
    headers: {
      'X-Orvane-Client': expect.stringMatching(/^mobile\//),
      'User-Agent': expect.stringMatching(/^OrvaneMobile\//),
    },
    signal: expect.anything(),
  });
});

test.each([
  ['another host does not learn who asks', undefined, 'omit'],
  ['neither does one that is not the site of the page', 'https://app.example/files', 'omit'],
  ['the site of the page knows who is signed in there', 'https://files.example/start', 'include'],
])('%s', async (_, page, credentials) => {
  answerWith('text');
  await downloadToCache('https://files.example/a.txt', { page });
  expect(fetchMock).toHaveBeenLastCalledWith('https://files.example/a.txt', { credentials, signal: expect.anything() });
});

test('two files of one name stay apart', async () => {
  answerWith('first');
  const first = await downloadToCache('https://example.com/a.txt');
  answerWith('second');
  const second = await downloadToCache('https://example.com/a.txt');
  expect([first, second].map(({ uri }) => new File(uri).textSync())).toEqual(['first', 'second']);
});

test('files of the day before yesterday go, newer ones stay', async () => {
  answerWith('text');
  const now = Date.now();
  const clock = jest.spyOn(Date, 'now');
  for (const hours of [0, 47, 49]) {
    clock.mockReturnValue(now + hours * 60 * 60 * 1000);
    await downloadToCache('https://example.com/a.txt');
  }
  clock.mockRestore();
  expect(kept()).toHaveLength(2);
});

test.each([404, 500])('a refusal with %i is an error with its status, and leaves no file', async (status) => {
  answerWith('sorry', { status });
  await expect(downloadToCache('https://example.com/a.txt')).rejects.toMatchObject({
    message: `HTTP ${status}`,
    status,
  });
  expect(kept()).toEqual([]);
});

test('a download that breaks off leaves no file', async () => {
  const parts = [new TextEncoder().encode('half')];
  const body = new ReadableStream({
    pull(controller) {
      const part = parts.pop();
      if (part) controller.enqueue(part);
      else controller.error(new Error('connection lost'));
    },
  });
  answerWith(body);
  await expect(downloadToCache('https://example.com/a.txt')).rejects.toThrow('connection lost');
  expect(kept()).toEqual([]);
});

test('a file that is still being downloaded when its user signs out is not kept', async () => {
  const { setUser } = useSessionStore.getState();
  setUser({ id: 'usrAnn' } as IUserMeVo);
  fetchMock.mockImplementation(
    (_, init) =>
      new Promise((_resolve, reject) => init?.signal?.addEventListener('abort', () => reject(new Error('ended')))),
  );
  const download = downloadToCache('https://example.com/a.txt');
  setUser(undefined);
  await expect(download).rejects.toThrow('ended');
});
