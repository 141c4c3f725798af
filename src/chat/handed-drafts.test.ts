jest.mock('@/device/key-value-store');

const KEY = 'orvane.mobile.handed-drafts.v1';

/** The client as it starts on a device that holds this text. */
function start(stored?: string) {
  jest.resetModules();
  const { startStore } = require('@/device/key-value-store') as typeof import('@/device/key-value-store');
  if (stored) startStore.setItem(KEY, stored);
  const drafts = require('./handed-drafts') as typeof import('./handed-drafts');
  return { ...drafts, stored: () => startStore.getItem(KEY) ?? undefined };
}

test('a text that the app was closed over is there at the next start, until its chat has said it', () => {
  const first = start();
  first.handDraft('cht1', 'Find 5 shops');
  const second = start(first.stored());
  expect(second.handedDraft('cht1')).toBe('Find 5 shops');
  second.dropHandedDraft('cht1');
  expect(second.stored()).toBeUndefined();
  expect(start('[["cht1').handedDraft('cht1')).toBeUndefined();
});
