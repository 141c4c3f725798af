import { apiClient } from '@/api/api-client';
import { signin } from '@/api/auth/signin';
import { createNewChat } from '@/api/chat/create-chat';
import { hasError } from '@/chat-core/history/message-page';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { getMessageText } from '@/chat-core/messages/message-text';
import type { ChatThread } from '@/chat-core/thread/chat-thread';
import { describeTurn } from '@/chat-core/thread/turn-flags';
import { createBaseChatEndpoints } from '@/chat-core/transport/base-chat-endpoints';

import { Device } from './device';
import { createDice, type Dice } from './dice';
import { Network } from './network';
import { addTurn, Scene } from './scene';
import { startVirtualClock } from './virtual-clock';
import { createApp } from '../../demo-server/app';
import { getChat, type Chat } from '../../demo-server/chat/chats';
import { type Habits, takeUp } from '../../demo-server/habits';
import { takeProblems } from '../../demo-server/problems';
import { DEMO_LOGIN } from '../../demo-server/users';
import { bases } from '../../demo-server/workspace';

/** To repeat a run that failed, set `SEED` to its number and `RUNS` to 1. */
const RUNS = Number(process.env.RUNS ?? 200);
const FIRST_SEED = Number(process.env.SEED ?? 1);

const [{ id: baseId }] = bases;
const network = new Network(createApp('.').fetch);
const clock = startVirtualClock();
const headers = { Cookie: '' };

beforeAll(async () => {
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const baseURL = 'http://demo.example/api';
  Object.assign(apiClient.defaults, { baseURL, adapter: 'fetch', env: network, timeout: 30_000 });
  const signingIn = signin(DEMO_LOGIN);
  await clock.pass(100);
  [headers.Cookie] = String((await signingIn).headers['set-cookie']).split(';');
  apiClient.defaults.headers.common.Cookie = headers.Cookie;
});

afterAll(() => clock.stop());

/** Half of the runs play with a server that is as good as ours and has other ways. */
const pickHabits = ({ pick, roll }: Dice): Habits =>
  pick([true, false])
    ? {
        lagMs: pick([0, 100, 1 + roll(1500)]),
        again: pick([undefined, 'second turn', 'refusal']),
        listsSteeredLast: pick([true, false]),
        forgetsErrors: pick([true, false]),
        storesHalfParts: pick([true, false]),
        hasNewEvents: pick([true, false]),
      }
    : {};

async function openScene(seed: number) {
  const dice = createDice(seed);
  const habits = pickHabits(dice);
  takeUp(habits);
  const creating = createNewChat(baseId);
  await clock.pass(10);
  const { chatId } = (await creating).data;
  const chat = getChat(chatId)!;
  // Here the server stores what is put into a reply only when the agent reads it.
  if (seed % 3 === 1) chat.unread = [];
  for (let left = dice.roll(12) - 4; left > 0; left -= 1) addTurn(chat);
  const fetch = network.fetch as typeof globalThis.fetch;
  const openDevice = () => new Device(createBaseChatEndpoints(baseId, chatId, { headers, fetch }));
  const devices = Array.from({ length: seed % 3 === 0 ? 2 : 1 }, openDevice);
  const scene = new Scene({ dice, network, pass: clock.pass, jump: clock.jump }, chat, devices);
  scene.log.push(JSON.stringify(habits));
  return { dice, scene };
}

async function play(seed: number): Promise<Scene> {
  const { dice, scene } = await openScene(seed);
  const { say, breakCall, stop, retry, steer, steerInHaste, takeBack, resumeQueue } = scene;
  const { goOffline, changeNetwork, goToBackground, reopen } = scene;
  const { fallSilent, meetDetour, setClock, restartServer, loadOlder, goOnElsewhere } = scene;
  const common = [say, say, say, say, breakCall, breakCall, meetDetour, meetDetour];
  const user = [stop, retry, steer, takeBack, resumeQueue, loadOlder, goOnElsewhere, steerInHaste];
  const rare = [...user, fallSilent, goOffline, changeNetwork, goToBackground, reopen, setClock, restartServer];
  await clock.pass(dice.roll(300));
  for (let left = 5 + dice.roll(8); left > 0; left -= 1) {
    await dice.pick([...common, ...rare]).call(scene);
    await clock.pass(dice.roll(dice.pick([10, 300, 3000])));
  }
  await scene.calmDown();
  return scene;
}

type Message = Pick<ChatUIMessage, 'id' | 'role'> & { parts: any[] };

/** The server and the client describe an error in different words, and only one of them may know of it. */
const isTold = ({ type }: { type: string }) => type !== 'data-error';

const tell = ({ id, role, parts }: Message) => [role, id, ...parts.filter(isTold)];

const idsOf = (messages: { id: string }[]) => messages.map(({ id }) => id);

/** A failed reply that the server has not kept, maybe with its prompt. The client keeps showing it to the user. */
function findKeptTurn(messages: ChatUIMessage[]): ChatUIMessage[] {
  const end = messages.slice(messages.findLastIndex(({ origin }) => origin) + 1);
  return end.some(hasError) ? end : [];
}

/** The thread has to show the same as the server, from some message on. It may only add a failed turn of its own. */
function compare({ chat: { now }, history }: ChatThread, chat: Chat) {
  const { isTurnBusy, isTurnVisiblyActive, isRecoveringStream } = describeTurn(now);
  expect({ isTurnBusy, isTurnVisiblyActive, isRecoveringStream }).toEqual({
    isTurnBusy: false,
    isTurnVisiblyActive: false,
    isRecoveringStream: false,
  });
  const kept = findKeptTurn(now.messages);
  const messages = now.messages.filter((message) => !kept.includes(message));
  const start = chat.messages.findIndex(({ id }) => id === messages[0]?.id);
  expect(messages.map(tell)).toEqual((start < 0 ? chat.messages : chat.messages.slice(start)).map(tell));
  expect(idsOf(history.store.getState().queuedMessages)).toEqual(idsOf(chat.queue));
}

async function check(scene: Scene) {
  const { chat, devices, said, back } = scene;
  devices.forEach(({ thread }) => compare(thread, chat));
  const texts = [...chat.messages, ...chat.queue].map((message) => getMessageText(message as ChatUIMessage));
  expect(texts).toEqual(expect.arrayContaining([...said]));
  // The composer is emptied when a late list brings its message.
  const hasCome = (id: string) => devices.some(({ thread }) => thread.chat.now.messages.some((held) => held.id === id));
  // Once that lies behind the newest page, nobody looks for it there.
  const isOld = (id: string) => chat.messages.slice(0, -6).some((message) => message.id === id);
  const typed = back.filter(([id]) => !hasCome(id) && !isOld(id)).map(([, text]) => text);
  expect(texts.filter((text) => typed.includes(text))).toEqual([]);
  const prompts = texts.filter((text) => / #\d+$/.test(text));
  expect(prompts).toEqual([...new Set(prompts)]);

  if (devices.length === 1) return expect(typed).toEqual([...new Set(typed)]);
  await scene.takeTurns();
  const { messages } = devices.at(-1)!.thread.chat.now;
  expect(idsOf(messages.slice(-4))).toEqual(idsOf(chat.messages.slice(-4)));
}

test(`${RUNS} interleavings of faults leave the thread as the server has it`, async () => {
  const failures: string[] = [];
  const faults: Record<string, number> = {};
  for (let seed = FIRST_SEED; seed < FIRST_SEED + RUNS; seed += 1) {
    const scene = await play(seed);
    for (const fault of scene.faults) faults[fault] = (faults[fault] ?? 0) + 1;
    try {
      await check(scene);
    } catch (error) {
      failures.push([`seed ${seed}`, ...scene.log, (error as Error).message].join('\n'));
    }
    scene.devices.forEach((device) => device.throwAway());
  }
  const total = Object.values(faults).reduce((sum, count) => sum + count, 0);
  process.stdout.write(`${RUNS} runs, ${total} faults: ${JSON.stringify(faults)}\n`);
  expect(takeProblems()).toEqual([]);
  if (failures.length) throw new Error(`${failures.length} failed\n${failures.slice(0, 5).join('\n\n')}`);
}, 600_000);
