import type { ChatPart } from '@/chat-core/messages/chat-message';

import { findPendingGates } from './pending-gates';

const connect = (state: string) =>
  ({ type: 'tool-ConnectIntegration', toolCallId: 'c1', state, input: { provider: 'sl' } }) as ChatPart;

const chat = { baseId: 'bse1', chatId: 'cht1' };

test.each([
  ['while it is being written', 'input-streaming', [], undefined],
  ['once it is whole', 'input-available', [], 'c1'],
  ['after the answer to another one', 'input-available', ['c0'], 'c1'],
  ['after its answer has got through', 'input-available', ['c1'], undefined],
])('a request %s', (_, state, answeredCalls, expected) => {
  const message = { id: 'a1', role: 'assistant' as const, parts: [connect(state)] };
  const { pendingConnect } = findPendingGates(message, chat, answeredCalls);
  expect(pendingConnect?.toolCallId).toBe(expected);
});

test('after a reply has failed, its requests no longer wait for an answer', () => {
  const metadata = { generation: { status: 'failed' as const } };
  const message = { id: 'a1', role: 'assistant' as const, parts: [connect('input-available')], metadata };
  expect(findPendingGates(message, chat).pendingConnect).toBeUndefined();
});
