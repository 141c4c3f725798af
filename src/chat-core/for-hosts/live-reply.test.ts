import { getActiveMessageRenderState, getVisibleActiveAssistantMessageId } from './live-reply';
import type { ChatUIMessage } from '../messages/chat-message';

const message = (id: string, status?: string) =>
  ({
    id,
    role: id[0] === 'u' ? 'user' : 'assistant',
    parts: [],
    metadata: { generation: { status } },
  }) as ChatUIMessage;

const quiet = { isTurnVisiblyActive: false, isRecoveringStream: false };
const active = { ...quiet, isTurnVisiblyActive: true };

test.each([
  ['the newest active reply', [message('a1', 'running'), message('a2', 'running'), message('a3')], active, 'a2'],
  ['else the last message, when it is a reply', [message('u1'), message('a2')], active, 'a2'],
  ['else none', [message('a1'), message('u2')], active, undefined],
  ['none in a quiet turn', [message('a1', 'running')], quiet, undefined],
  ['the reply to recover', [message('a1'), message('a2')], { ...active, recoverableActiveMessageId: 'a1' }, 'a1'],
  ['never a prompt', [message('u1'), message('a2')], { ...active, recoverableActiveMessageId: 'u1' }, undefined],
  [
    'in a quiet turn only a reply whose rest is missing',
    [message('a1', 'running')],
    { ...quiet, isRecoveringStream: true, recoverableActiveMessageId: 'a1' },
    'a1',
  ],
])('live reply: %s', (_, messages, options, expected) => {
  expect(getVisibleActiveAssistantMessageId(messages, options)).toBe(expected);
});

test('the live reply streams while the client is busy and recovers while it is not', () => {
  const state = (status: 'streaming' | 'ready', visibleActiveAssistantMessageId: string) =>
    getActiveMessageRenderState({
      ...active,
      message: message('a1', 'running'),
      isActiveMessage: true,
      status,
      visibleActiveAssistantMessageId,
    });
  expect([state('streaming', 'a1'), state('ready', 'a1'), state('ready', 'a2')]).toEqual([
    { isActiveStreaming: true, isRecoveringMessage: false },
    { isActiveStreaming: false, isRecoveringMessage: true },
    { isActiveStreaming: false, isRecoveringMessage: false },
  ]);
});
