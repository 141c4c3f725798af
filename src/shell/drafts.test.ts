import type { ComposerToken } from '@/composer/marker/composer-token';

jest.mock('@/device/key-value-store');

const KEY = 'orvane.mobile.chat-drafts.v1';
const marker: ComposerToken = { kind: 'marker', key: '1', label: 'Orders', icon: 'table', marker: '@[Orders](tbl1)' };
const uploading: ComposerToken = {
  kind: 'attachment',
  key: '2',
  name: 'a.png',
  mimeType: 'image/png',
  status: 'uploading',
};

/** The client as it starts on a device that holds this text, with somebody signed in. */
function start(stored?: string, userId = 'usr1') {
  jest.resetModules();
  const { keyValueStore, startStore } =
    require('@/device/key-value-store') as typeof import('@/device/key-value-store');
  if (stored) startStore.setItem(KEY, stored);
  const drafts = require('./drafts') as typeof import('./drafts');
  const { usePrefs } = require('./prefs') as typeof import('./prefs');
  const { useSessionStore } = require('./session/session-store') as typeof import('./session/session-store');
  const signIn = (id: string) => useSessionStore.getState().setUser({ id } as never);
  usePrefs.getState().setServerUrl('https://one.example');
  signIn(userId);
  return { ...drafts, signIn, usePrefs, keyValueStore, stored: () => startStore.getItem(KEY) };
}

beforeEach(() => jest.useFakeTimers());

test('a burst of typing is one write, a moment after the last letter, and is there at the next start', async () => {
  const first = start();
  for (const text of ['H', 'He', 'Hey']) {
    first.writeDraft('usr1', 'base:b:c', { text });
    await jest.advanceTimersByTimeAsync(200);
  }
  expect(first.keyValueStore.setItem).not.toHaveBeenCalled();
  first.writeDraft('usr1', 'base:b:c', { tokens: [marker] });
  await jest.advanceTimersByTimeAsync(250);
  expect(first.keyValueStore.setItem).toHaveBeenCalledTimes(1);
  const second = start(first.stored()!);
  await second.hydrateDrafts();
  expect(second.readDraft('usr1', 'base:b:c')).toEqual({ text: 'Hey', tokens: [marker] });
});

test('a draft belongs to a server, a user and a chat', () => {
  const { writeDraft, readDraft, signIn, usePrefs } = start();
  writeDraft('usr1', 'chat', { text: 'mine' });
  signIn('usr2');
  writeDraft('usr1', 'chat', { text: 'typed into a composer that outlived its account' });
  expect(readDraft('usr2', 'chat')).toBeUndefined();
  expect(readDraft('usr1', 'chat')?.text).toBe('mine');
  usePrefs.getState().setServerUrl('https://two.example');
  expect(readDraft('usr1', 'chat')).toBeUndefined();
  usePrefs.getState().setServerUrl('https://one.example');
  expect(readDraft('usr1', 'chat')?.text).toBe('mine');
});

test('an upload that had not ended is left out; a draft without content is none', async () => {
  const { writeDraft, readDraft, stored } = start();
  writeDraft('usr1', 'chat', { tokens: [uploading] });
  expect(readDraft('usr1', 'chat')).toBeUndefined();
  writeDraft('usr1', 'chat', { text: 'see this' });
  expect(readDraft('usr1', 'chat')).toEqual({ text: 'see this', tokens: [] });
  await jest.runAllTimersAsync();
  expect(stored()).not.toBeNull();
  writeDraft('usr1', 'chat', { text: '', tokens: [] });
  await jest.runAllTimersAsync();
  expect(stored()).toBeNull();
});

test('the 51st draft takes the place of the oldest', () => {
  const { writeDraft, readDraft } = start();
  for (let i = 0; i <= 50; i++) {
    writeDraft('usr1', `chat${i}`, { text: 'x' });
    if (i === 10) writeDraft('usr1', 'chat0', { text: 'changed later' });
    jest.advanceTimersByTime(1);
  }
  expect(readDraft('usr1', 'chat1')).toBeUndefined();
  expect([readDraft('usr1', 'chat0')?.text, readDraft('usr1', 'chat2')?.text]).toEqual(['changed later', 'x']);
});

describe('a load', () => {
  const draft = (text?: string) => ({ text, tokens: [], updatedAt: 1 });
  const pairs = [
    ['https://one.example|usr1|a', draft('stored a')],
    ['https://one.example|usr1|b', draft()],
    ['https://one.example|usr1|c', draft('stored c')],
  ];

  test('that ends late leaves what was typed meanwhile', async () => {
    const { hydrateDrafts, writeDraft, readDraft } = start(JSON.stringify(pairs));
    const loaded = hydrateDrafts();
    writeDraft('usr1', 'a', { text: 'typed' });
    await loaded;
    expect(['a', 'b', 'c'].map((chat) => readDraft('usr1', chat)?.text)).toEqual(['typed', undefined, 'stored c']);
  });

  test('does not bring back an account that left meanwhile', async () => {
    const { hydrateDrafts, clearAllDrafts, readDraft, stored } = start(JSON.stringify(pairs));
    const loaded = hydrateDrafts();
    clearAllDrafts();
    await loaded;
    expect([readDraft('usr1', 'a'), stored()]).toEqual([undefined, null]);
  });

  test.each(['[["a", {"text": ', '{}', '[null]'])('of %s raises nothing', async (stored) => {
    await expect(start(stored).hydrateDrafts()).resolves.toBeUndefined();
  });
});
