import type { ChatUIMessage } from './chat-message';
import { describeUserMessage } from './user-message';

const data = (kind: string, members?: object) => ({ type: `data-${kind}`, data: members });

test('a user message shows its text, where it was written and how it waits', () => {
  const selection = { id: 'n1', type: 'flowNode', label: 'Step' };
  const parts = [
    data('context', { activeTab: { type: 'table', id: 'tbl1', name: 'Leads' } }),
    data('context', { activeTab: { type: 'table', id: 'tbl2' } }),
    data('selections', { selections: [null, selection] }),
    data('selections'),
    data('queue-ack', { queued: 'true', messageId: 'u0' }),
    data('queue-ack', { queued: true, messageId: 'u1', position: 0 }),
    { type: 'text', text: 'Clean ' },
    { type: 'text', text: 'up' },
  ];
  expect(describeUserMessage({ id: 'u1', role: 'user', parts } as ChatUIMessage)).toEqual({
    text: 'Clean up',
    contextLabels: ['Leads'],
    selections: [selection],
    queueAck: { queued: true, messageId: 'u1', position: 0, paused: false },
    steered: false,
  });
});
