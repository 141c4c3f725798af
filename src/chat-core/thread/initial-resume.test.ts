/*
 * Checks from which event a stored, running reply is asked for again: after those it holds, or
 * from 0 when a part is cut.
 */
import { findResumePoint } from './initial-resume';
import type { ChatUIMessage } from '../messages/chat-message';

test.each<[string, ChatUIMessage['parts'], number]>([
  ['whole parts', [{ type: 'text', text: 'Hello', state: 'done' }], 7],
  ['a text that goes on', [{ type: 'text', text: 'Hel', state: 'streaming' }], 0],
  [
    'a call that is still being written',
    [{ type: 'tool-query', toolCallId: 'c1', state: 'input-streaming', input: {} } as never],
    0,
  ],
])('a stored reply with %s goes on where it can', (_, parts, afterSeq) => {
  // A count above 0 is needed here, as without one `findResumePoint` gives undefined.
  const metadata = { generation: { status: 'running' as const, resumeAfterSeq: 7 } };
  expect(findResumePoint({ id: 'a2', role: 'assistant', parts, metadata })).toEqual({ afterSeq, messageId: 'a2' });
});
