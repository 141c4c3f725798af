import { QueryClient } from '@tanstack/react-query';
import { act, renderHook } from '@testing-library/react-native';
import { AppState } from 'react-native';

import { apiClient } from '@/api/api-client';
import { createNewChat } from '@/api/chat/create-chat';
import { useOpenChat } from '@/chat/panel/use-open-chat';
import { useQueueEdit } from '@/chat/timeline/use-queue-edit';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { getMessageText } from '@/chat-core/messages/message-text';
import { typeText } from '@/composer/drafts/composer-draft';
import { sendDraft } from '@/composer/drafts/send-draft';
import { initI18n } from '@/shell/i18n/i18n';

import { createDice } from './dice';
import { Network } from './network';
import { startVirtualClock } from './virtual-clock';
import { createApp } from '../../demo-server/app';
import { getChat } from '../../demo-server/chat/chats';
import { takeUp } from '../../demo-server/habits';
import { bases } from '../../demo-server/workspace';
import { connectStreams } from '../demo-client';
import { withCache } from '../with-cache';

/**
 * To repeat a run that failed, set `SEED` to its number and `RUNS` to 1. One in about a thousand does: by the time that the line is
 * there again, a message that came back lies before the newest page, and no other is read.
 */
const RUNS = Number(process.env.RUNS ?? 40);
const FIRST_SEED = Number(process.env.SEED ?? 1);

const [{ id: baseId }] = bases;
const server = createApp('.');
const network = new Network(server.fetch);
let clock: ReturnType<typeof startVirtualClock>;

beforeAll(async () => {
  initI18n();
  AppState.currentState = 'active';
  jest.spyOn(console, 'error').mockImplementation(() => {});
  await connectStreams(server, network.fetch);
  Object.assign(apiClient.defaults, { env: network });
  clock = startVirtualClock();
});

afterAll(() => clock.stop());

const pass = (milliseconds: number) => act(() => clock.pass(milliseconds));

/** Opens a new chat, with all that its user can do there. */
async function openChat() {
  const creating = createNewChat(baseId);
  await pass(10);
  const { chatId } = (await creating).data;
  const client = new QueryClient({ defaultOptions: { queries: { networkMode: 'always', retry: 2 } } });
  const { result, unmount } = renderHook(
    () => {
      const { session, draft } = useOpenChat({ baseId, chatId, active: true });
      const { queue, send, busy, stop } = session;
      const edit = useQueueEdit({ queue, draft, composer: { current: null }, onSend: send, busy });
      return { queue, draft, send, stop, edit };
    },
    { wrapper: withCache(client).wrapper },
  );
  await pass(1000);
  return { server: getChat(chatId)!, user: () => result.current, close: unmount };
}

/** Of the next messages the server takes so many. Nothing that it says arrives until the line is there again. */
function breakLine(taken: number) {
  const meet = async (answer: () => Promise<Response>) => {
    if (taken-- > 0) (await answer()).body?.cancel().catch(() => {});
    network.isUp = false;
    throw new TypeError('Network request failed');
  };
  network.detours = [1, 2, 3].map(() => ({ path: /\/cht\w+(\/queue\/.+)?$/, meet }));
}

function mendLine() {
  network.detours = [];
  network.isUp = true;
}

async function play(seed: number) {
  const { roll, pick } = createDice(seed);
  takeUp({ again: pick([undefined, 'second turn', 'refusal']) });
  const chat = await openChat();
  const log: string[] = [];
  let words = 0;
  const sendTyped = () => void sendDraft(chat.user().draft, chat.user().send);
  const say = () => {
    const { draft } = chat.user();
    const said = `${pick(['Say hello', '6 paragraphs'])} #${(words += 1)}.`;
    const { text } = draft.getState();
    const texts = roll(2) ? [said, text] : [text, said];
    typeText(draft, texts.filter(Boolean).join('\n\n'));
    sendTyped();
  };
  const steps = {
    say,
    edit: () => {
      const item = chat.user().queue.items.findLast(({ sending }) => !sending);
      if (item) void chat.user().edit(item);
    },
    stop: () => void chat.user().stop(),
    'the line breaks': async () => {
      breakLine(roll(3));
      pick([say, steps.edit])();
      await pass(roll(1000));
      say();
      await pass(roll(100_000));
      mendLine();
    },
    'send again': () => void (chat.user().draft.getState().text && sendTyped()),
  };
  for (let left = 8; left > 0; left -= 1) {
    const name = pick(Object.keys(steps) as (keyof typeof steps)[]);
    log.push(name);
    await steps[name]();
    await pass(roll(pick([10, 3000])));
  }
  mendLine();
  for (let left = 12; left > 0; left -= 1) {
    await pass(10_000);
    if (chat.server.isQueuePaused && chat.server.queue.length) void chat.user().queue.resume();
  }
  const { messages, queue } = chat.server;
  const said = [...messages, ...queue].filter(({ role }) => role === 'user');
  const texts = [...said.map((message) => getMessageText(message as ChatUIMessage)), chat.user().draft.getState().text];
  chat.close();
  const found = texts.join().match(/#\d+\./g) ?? [];
  const isRight = found.length === words && new Set(found).size === words;
  return isRight ? [] : [`seed ${seed}: ${log.join(', ')}\n${JSON.stringify(texts)}`];
}

test('whatever the line does, each text is with the server or in the composer, and only once', async () => {
  const failures: string[] = [];
  for (let seed = FIRST_SEED; seed < FIRST_SEED + RUNS; seed += 1) failures.push(...(await play(seed)));
  expect(failures).toEqual([]);
}, 600_000);
