import type { ComposerToken } from '../marker/composer-token';

const KEY = 'orvane.mobile.chat-drafts.v1';
const marker: ComposerToken = { kind: 'marker', key: '1', label: 'Orders', icon: 'table', marker: '@[Orders](tbl1)' };
const uploading: ComposerToken = {
  kind: 'attachment',
  key: '2',
  name: 'a.png',
  mimeType: 'image/png',
  status: 'uploading',
};

/** Starts the client on a device that has stored this text, with a user signed in. */
function start(stored?: string, userId = 'usr1') {
  jest.resetModules();
  const { startStore } = require('@/device/key-value-store') as typeof import('@/device/key-value-store');
  if (stored) startStore.setItem(KEY, stored);
  const drafts = require('./drafts') as typeof import('./drafts');
  const { usePrefs } = require('@/shell/prefs') as typeof import('@/shell/prefs');
  const { useSessionStore } =
    require('@/shell/session/session-store') as typeof import('@/shell/session/session-store');
  const signIn = (id: string) => useSessionStore.getState().setUser({ id } as never);
  usePrefs.getState().setServerUrl('https://one.example');
  signIn(userId);
  return { ...drafts, signIn, usePrefs, startStore, stored: () => startStore.getItem(KEY) };
}

beforeEach(() => jest.useFakeTimers());

test('fast typing is stored once, a moment after the last letter, and is there at the next start', async () => {
  const first = start();
  for (const text of ['H', 'He', 'Hey']) {
    first.writeDraft('usr1', 'base:b:c', { text });
    await jest.advanceTimersByTimeAsync(200);
  }
  expect(first.stored()).toBeNull();
  first.writeDraft('usr1', 'base:b:c', { tokens: [marker] });
  await jest.advanceTimersByTimeAsync(250);
  const second = start(first.stored()!);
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

test('an upload that had not ended is there as failed at the next start, and an empty draft is not stored', async () => {
  const { writeDraft, stored } = start();
  writeDraft('usr1', 'chat', { tokens: [marker, uploading] });
  await jest.runAllTimersAsync();
  const failed = { ...uploading, status: 'failed' };
  expect(start(stored()!).readDraft('usr1', 'chat')).toEqual({ text: '', tokens: [marker, failed] });
  writeDraft('usr1', 'chat', { text: '', tokens: [] });
  await jest.runAllTimersAsync();
  expect(stored()).toBeNull();
});

test('what a picker has yet to give is not stored, as nothing comes for it after the next start', async () => {
  const { writeDraft, stored } = start();
  writeDraft('usr1', 'chat', { text: 'What is this?', tokens: [{ ...uploading, isComing: true }, marker] });
  writeDraft('usr1', 'other', { tokens: [{ ...uploading, isComing: true }] });
  await jest.runAllTimersAsync();
  expect(JSON.parse(stored()!)).toEqual([[expect.stringMatching('chat'), { text: 'What is this?', tokens: [marker] }]]);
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

test.each([
  ['[["https://one.example|usr1|a", {"text": "typed"}], null]', 'typed'],
  ['[["https://one.example|usr1|a", {}]]', undefined],
  ['[["a", {"text": ', undefined],
  ['{}', undefined],
])('from %s, all drafts that can be read are restored', (stored, expected) => {
  expect(start(stored).readDraft('usr1', 'a')?.text).toBe(expected);
});

test('a stored chip that cannot be read is left out, and the others are restored', () => {
  const draft = { text: 'Hey', tokens: [null, marker], updatedAt: 1 };
  const { readDraft } = start(JSON.stringify([['https://one.example|usr1|chat', draft]]));
  expect(readDraft('usr1', 'chat')).toEqual({ text: 'Hey', tokens: [marker] });
});

test('what the last version has stored for two windows opens one after the other', () => {
  const key = 'https://one.example|usr1|chat';
  const entry = (window: string, text: string) => [key, { text, tokens: [], window, openedWith: 'Say' }];
  const { readDraft, clearDraft } = start(JSON.stringify([entry('a', 'Say hello'), entry('b', 'Say goodbye')]));
  expect(readDraft('usr1', 'chat')).toEqual({ text: 'Say goodbye', tokens: [] });
  clearDraft('usr1', 'chat');
  expect(readDraft('usr1', 'chat')?.text).toBe('Say hello');
});
