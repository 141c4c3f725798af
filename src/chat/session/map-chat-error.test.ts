import { i18n, initI18n } from '@/shell/i18n/i18n';

import { mapChatError } from './map-chat-error';

beforeAll(initI18n);

const TIMEOUT = 'The command exceeded its time limit';

test.each([
  [{ code: 'idle_timeout', data: { seconds: 30 } }, '', `${TIMEOUT} (30s). Please retry.`, true],
  [{ code: 'idle_timeout' }, '', `${TIMEOUT} (?s). Please retry.`, true],
  [{ code: 'sandbox_capacity_full', data: { max: 3 } }, '', expect.stringMatching(/^At most 3 chats/), true],
  [{ code: 'sandbox_capacity_full' }, '', expect.stringMatching(/^Too many chats/), true],
  [{ code: 'credit_insufficient' }, 'Insufficient credits to chat', expect.stringContaining('Add credits'), false],
  [{ code: 'sandbox_provider_error', message: 'Disk full' }, 'Sandbox runtime error', 'Disk full', undefined],
  [{ code: 'odd', message: 'Oh', technical: 'Row 7' }, 'Server error', 'Row 7', undefined],
  ['Some words for developers', 'Server error', 'Unknown error', undefined],
])('the error %j', (error, title, description, retryable) => {
  const message = typeof error === 'string' ? error : JSON.stringify(error);
  expect(mapChatError(new Error(message), i18n.t)).toMatchObject({ title, description });
  expect(mapChatError(new Error(message), i18n.t)?.retryable).toBe(retryable);
});

test('a lost connection is not shown as an error', () =>
  expect(mapChatError(new TypeError('Network request failed'), i18n.t)).toBeUndefined());
