import { act, renderHook, waitFor } from '@testing-library/react-native';

import { createNewChat } from '@/api/chat/create-chat';
import { useChatPagination } from '@/chat-core/for-hosts/use-chat-pagination';
import { useChatQueue } from '@/chat-core/for-hosts/use-chat-queue';
import { createBaseChatEndpoints } from '@/chat-core/transport/base-chat-endpoints';
import type { ChatEndpoints, DoorMessage } from '@/chat-core/transport/chat-endpoints';

import { getChat } from '../../demo-server/chat/chats';
import { bases } from '../../demo-server/workspace';
import { beginOnDemoServer, CacheProvider, connectStreams } from '../demo-client';

beginOnDemoServer(() => connectStreams());

const saying = (text: string): DoorMessage => ({ parts: [{ type: 'text', text }] });

/** A chat that a host shows with a client of its own, while the agent writes a long reply. */
async function openDuringReply() {
  const [{ id: baseId }] = bases;
  const { chatId } = (await createNewChat(baseId)).data;
  const endpoints = createBaseChatEndpoints(baseId, chatId);
  await endpoints.enqueue(saying('Write something long'));
  const { result } = renderHook(
    () => {
      const history = useChatPagination({ chatId, endpoints, setMessages: () => {} });
      const { queuedMessages, refreshMessages, placeQueued } = history;
      return useChatQueue({
        ...{ chatId, endpoints, queuedMessages, refreshMessages, placeQueued },
        isTurnBusy: true,
        fetchGenerationStatus: endpoints.probeStatus,
        probeAndResume: async () => ({ state: 'active' }),
      });
    },
    { wrapper: CacheProvider },
  );
  /** The next calls reach the server, and its answers do not come back. */
  const loseAnswers = (name: 'enqueue' | 'removeQueued' | 'messages', times: number) => {
    const call: (...input: any[]) => Promise<any> = endpoints[name];
    const lossy = async (...input: unknown[]) => {
      const answer = await call(...input);
      if (times-- > 0) throw new TypeError('Network request failed');
      return answer;
    };
    Object.assign(endpoints, { [name]: lossy } satisfies Partial<ChatEndpoints>);
  };
  return { chat: getChat(chatId)!, queue: () => result.current, loseAnswers, stop: endpoints.stop };
}

test.each([
  ['the answer is lost', 1, 0, undefined],
  ['every answer is lost', 3, 0, undefined],
  ['its sender is told that it failed, and says it again', 3, 1, 'u1'],
])('a message waits once in the queue of a host when %s', async (_, lost, lostPages, id) => {
  const { chat, queue, loseAnswers, stop } = await openDuringReply();
  loseAnswers('enqueue', lost);
  loseAnswers('messages', lostPages);
  const send = () => queue().enqueue({ id, ...saying('And then?') });
  await act(async () => {
    expect(await send().catch(send)).toMatchObject({ queued: { position: 1, paused: false } });
  });
  expect(chat.queue).toHaveLength(1);
  await waitFor(() => expect(queue().items).toMatchObject([{ id: chat.queue[0].id, text: 'And then?' }]));
  expect(queue().queuedCount).toBe(1);
  await stop();
});

test('a message that was taken out of the queue of a host counts as removed, even if the line breaks behind it', async () => {
  const { chat, queue, loseAnswers, stop } = await openDuringReply();
  await act(async () => void (await queue().enqueue({ id: 'u1', ...saying('And then?') })));
  loseAnswers('removeQueued', 1);
  loseAnswers('messages', 1);
  jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  await act(async () => expect(await queue().remove('u1')).toBe(true));
  expect([chat.queue, queue().queuedCount]).toEqual([[], 0]);
  await stop();
});
