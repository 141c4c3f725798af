import type { ChatTransport, UIMessageChunk } from 'ai';

import { ChatClient } from './chat-client';
import type { ChatUIMessage } from '../messages/chat-message';

const streamOf = (events: UIMessageChunk[]) =>
  new ReadableStream<UIMessageChunk>({
    start(stream) {
      events.forEach((event) => stream.enqueue(event));
      stream.close();
    },
  });

const write = (id: string, delta: string): UIMessageChunk[] => [
  { type: 'text-start', id },
  { type: 'text-delta', id, delta },
  { type: 'text-end', id },
];

const bind = (afterSeq?: number): UIMessageChunk => ({
  type: 'data-stream-binding',
  data: { streamInstanceId: 's2', messageId: 'a1', afterSeq },
});

const start: UIMessageChunk = { type: 'start', messageId: 'a1' };

test.each([
  ['goes on behind what is stored', 4, [bind(4), ...write('t2', 'Two')]],
  ['is told again from its start', 4, [bind(), start, ...write('t1', 'One'), ...write('t2', 'Two')]],
  ['goes on although the server names no place', 4, write('t2', 'Two')],
])('a resumed reply %s, in the same message', async (_, afterSeq, events) => {
  const generation = { status: 'running' as const, resumeAfterSeq: afterSeq };
  const stored: ChatUIMessage = {
    id: 'a1',
    role: 'assistant',
    parts: [{ type: 'text', text: 'One', state: 'done' }],
    metadata: { generation },
  };
  const reconnectToStream = jest.fn(async () => streamOf(events));
  const transport = { reconnectToStream } as unknown as ChatTransport<ChatUIMessage>;
  const client = new ChatClient('cht1', 50, {
    getTransport: () => transport,
    findResumePoint: () => ({ message: stored, afterSeq }),
    onAccepted: () => {},
    onData: () => {},
    onError: () => {},
    onFinish: () => {},
  });
  // The device has read more of the reply than the server stored.
  client.setMessages([{ ...stored, parts: [...stored.parts, { type: 'text', text: 'Tw', state: 'streaming' }] }]);
  await client.resumeStream();
  expect(reconnectToStream).toHaveBeenCalledWith({ chatId: 'cht1', body: { afterSeq, messageId: 'a1' } });
  expect(client.messages).toMatchObject([
    { id: 'a1', parts: [{ text: 'One' }, { text: 'Two' }], metadata: { generation } },
  ]);
});
