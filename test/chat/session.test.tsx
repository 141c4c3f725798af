/*
 * Runs the chat hooks of the app against the demo server within one process, and compares what a
 * screen shows with what the server has stored. A test opens a chat, usually starts a reply, then
 * disturbs the connection, the server, the signed-in user or the screen, and waits until the state
 * has settled. Streamed requests pass through a shared network object that can be broken or given
 * detours, while other calls can be cut off at the API client. Server, query cache and stores
 * outlive a single test, so a test that changes one of them for its own purpose has to put it back
 * or work on a new chat.
 */
import { QueryClient } from '@tanstack/react-query';
import { act, renderHook, waitFor } from '@testing-library/react-native';
import { AxiosError } from 'axios';
import { AppState, type AppStateStatus } from 'react-native';

import { apiClient } from '@/api/api-client';
import { createNewChat } from '@/api/chat/create-chat';
import { updateToolOutput } from '@/api/chat/update-tool-output';
import { keepAnswers } from '@/chat/gates/typed-answers';
import { useOpenChat } from '@/chat/panel/use-open-chat';
import { baseChatEndpoints } from '@/chat/session/chat-endpoints';
import { chatRecord } from '@/chat/session/chat-record';
import { useChatSession } from '@/chat/session/use-chat-session';
import { getMessageText } from '@/chat-core/messages/message-text';
import { createComposerDraft, typeText } from '@/composer/drafts/composer-draft';
import { sendDraft } from '@/composer/drafts/send-draft';
import { useCompletionBanner } from '@/data/running/completion-banner-store';
import { useInflight } from '@/data/running/inflight';
import { useLiveChats } from '@/data/running/live-chats';
import { usePresenceStore } from '@/data/running/presence-store';
import { initI18n } from '@/shell/i18n/i18n';
import { useNetworkStore } from '@/shell/network/network-store';
import { usePrefs } from '@/shell/prefs';
import { queryKeys } from '@/shell/queries/query-keys';
import { useSessionStore } from '@/shell/session/session-store';

import { Network } from './network';
import { createApp } from '../../demo-server/app';
import { getChat } from '../../demo-server/chat/chats';
import { post, stop } from '../../demo-server/chat/conversation';
import { setPace } from '../../demo-server/chat/pace';
import { addFault, clearFaults } from '../../demo-server/faults';
import { takeUp } from '../../demo-server/habits';
import { bases } from '../../demo-server/workspace';
import { connectStreams } from '../demo-client';
import { withCache } from '../with-cache';

/**
 * The server, the network and the query client below are shared by all tests here. Tests stay
 * apart because each works on chats that it creates itself, in the first base of the demo
 * workspace.
 */
const server = createApp('.');
const [{ id: baseId }] = bases;
const network = new Network(server.fetch);
/**
 * TanStack Query would by default repeat a failed query several times with growing delays. Without
 * retries a 503 shows as an error at once, which the tests about unreadable chats count on.
 */
const client = new QueryClient({ defaultOptions: { queries: { retry: false } } });

beforeAll(async () => {
  initI18n();
  AppState.currentState = 'active';
  // The arrow function looks up `network.fetch` at each request. Handing over the method itself
  // would bind the streams to the first function, and the spies that later tests put on
  // `network.fetch` would see no calls.
  await connectStreams(server, (request) => network.fetch(request));
});

// This puts back the pace, the faults and the notices that a test may leave behind. The query
// cache, the signed-in user, the presence and the detours are not reset here, so a test has to use
// up or undo what it changes there.
beforeEach(() => {
  setPace(1);
  clearFaults();
  useCompletionBanner.getState().dismiss();
  useNetworkStore.setState({ sendNotice: undefined });
  useInflight.setState({ chats: {} });
});

const { wrapper } = withCache(client);

/**
 * Opens a chat without its screen, either a new one or, with `known`, one that exists already. It
 * returns once loading has ended, which is also the case when the messages could not be read.
 */
async function openChat(known?: string) {
  const chatId = known ?? (await createNewChat(baseId)).data.chatId;
  const drawn: ReturnType<typeof useChatSession>[] = [];
  // Every render adds its result to `drawn`. So a test can ask not only for the present state but
  // also whether something, such as an error, was visible for a moment in between.
  const { unmount } = renderHook(() => drawn.push(useChatSession(baseId, chatId)), { wrapper });
  // This is a function because each render gives a new session object. A test that kept the object
  // itself would go on reading the state of an old render.
  const chat = () => drawn.at(-1)!;
  await waitFor(() => expect(chat().loading).toBe(false));
  return { chatId, chat, drawn, unmount };
}

type Chat = Awaited<ReturnType<typeof openChat>>['chat'];

/** Sends a message that gets a long reply. */
async function begin(chat: Chat, text = 'Write something long') {
  let outcome: ReturnType<ReturnType<Chat>['send']>;
  await act(async () => {
    // The promise is stored and not awaited, as it settles only when the message has run its
    // course, while the tests want to act in the middle of the reply.
    outcome = chat().send(text);
  });
  await waitFor(() => expect(chat().status).toBe('streaming'));
  // The promise is wrapped in a function on purpose. An async function that returns a promise
  // takes on its result, so `await begin(chat)` would otherwise wait until the sending is over
  // instead of stopping at the first streamed content.
  return () => outcome;
}

/** The next call reaches the server, and its answer does not come back. */
function loseNextAnswer() {
  // Only calls through `apiClient` are affected. The old `env` is put back before the call goes
  // on, so exactly one call loses its answer, and the server has already dealt with it when the
  // error is thrown.
  const { env } = apiClient.defaults;
  const loseAnswer = async (...call: Parameters<typeof fetch>) => {
    apiClient.defaults.env = env;
    await env!.fetch!(...call);
    throw new TypeError('Network request failed');
  };
  apiClient.defaults.env = { ...env, fetch: loseAnswer };
}

/**
 * Gives pending work 50 ms of real time, inside `act` so that React applies the updates it causes.
 * Tests use it where they expect that nothing happens, since there is no change that `waitFor`
 * could wait for.
 */
const pause = () => act(() => new Promise<void>((resolve) => setTimeout(resolve, 50)));

/**
 * Relies on `AppState.addEventListener` being a Jest mock. It calls each listener that the mock
 * has recorded, whatever event it was registered for, and leaves `AppState.currentState` as it is.
 */
const appBecomes = (state: AppStateStatus) =>
  jest.mocked(AppState.addEventListener).mock.calls.forEach(([, listener]) => listener(state));

const textsOf = (chat: Chat) => chat().messages.map(getMessageText);

test('while a reply streams in, only the messages change', async () => {
  const { chatId, chat, drawn } = await openChat();
  const end = await begin(chat, '9 paragraphs');
  expect(useInflight.getState().chats).toEqual({ [chatId]: { baseId, name: 'New chat', since: expect.any(Number) } });
  expect(useLiveChats.getState().active).toEqual({ [chatId]: true });
  await act(async () => expect(await end()).toBe('sent'));
  const streaming = drawn.filter(({ status }) => status === 'streaming');
  // With a single streaming render every key would count as unchanged, so the comparison below
  // needs several of them to mean anything.
  expect(streaming.length).toBeGreaterThan(3);
  // A `Set` compares objects by identity. A value that is rebuilt with equal content counts as
  // changed here, because it would make the components that receive it render again.
  const isSame = (key: string) => new Set(streaming.map((one: any) => one[key])).size === 1;
  // `model` is left out: the React compiler keeps it the same, but does not run in tests.
  const { model, ...kept } = chat();
  expect(Object.keys(kept).filter((key) => !isSame(key))).toEqual(['messages']);
  await waitFor(() => expect(useInflight.getState().chats).toEqual({}));
  expect(useLiveChats.getState().active).toEqual({});
});

test('what the base holds is read again after a reply, also after one that was stopped', async () => {
  const { chat, unmount } = await openChat();
  const tree = queryKeys.baseTree(baseId);
  const isOutdated = () => client.getQueryState(tree)?.isInvalidated;
  // The first round lets the reply end by itself, the second one stops it. Both must leave the
  // tree of the base marked as outdated.
  for (const finish of [async () => {}, async () => chat().stop()]) {
    // Writing the data also clears the invalidated mark, so the second round does not pass on the
    // strength of the first.
    client.setQueryData(tree, { nodes: [] });
    const end = await begin(chat, '9 paragraphs');
    expect(isOutdated()).toBe(false);
    await act(async () => {
      await finish();
      await end();
    });
    await waitFor(() => expect(isOutdated()).toBe(true));
  }
  unmount();
});

test('a message that hangs while its user signs out is not sent again in the name of the next user', async () => {
  const { chatId, chat, unmount } = await openChat();
  // The call never gets an answer and never fails by itself. The pattern ends after the chat id,
  // so it fits the sending of a message but not longer paths such as the one for stopping.
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet: () => new Promise(() => {}) });
  const sending = chat().send('Who says this?');
  await pause();
  const { user } = useSessionStore.getState();
  act(() => useSessionStore.setState({ user: { ...user!, id: 'usrSomebodyElse' } }));
  // The order matters: the user changes while the call still hangs, and only then does the
  // connection break. That is the moment in which the client would normally try again, now under
  // another account.
  network.breakConnections();
  await act(async () => void (await sending));
  expect(getChat(chatId)!.messages).toEqual([]);
  unmount();
  // The session store outlives the test, so the first user is signed in again for those that
  // follow.
  act(() => useSessionStore.setState({ user }));
});

test('a message that the server does not take is given back, with a word about why', async () => {
  const { chat } = await openChat();
  await act(async () => expect(await chat().send('I have no credits')).toBe('rejected'));
  expect(useNetworkStore.getState().sendNotice).toMatchObject({
    kind: 'credit',
    message: 'Insufficient credits to chat',
  });

  network.goDown();
  await act(async () => expect(await chat().send('Say hello')).toBe('rejected'));
  network.isUp = true;
  expect(useNetworkStore.getState().sendNotice).toMatchObject({ kind: 'network' });
  await pause();
  // Both refused messages have left the list, and the session itself reports no error: the reason
  // is told through `sendNotice` alone.
  expect([textsOf(chat), chat().error]).toEqual([[], undefined]);
});

test('messages sent on a dead line come back into the composer in their order, with one notice that says why', async () => {
  const { chatId } = (await createNewChat(baseId)).data;
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const { draft, session } = result.current;
  await pause();
  network.goDown();
  await act(async () => {
    // The three texts are sent in one go without waiting in between, so all of them are under way
    // before the first one fails. Otherwise the order in which they come back would not be put to
    // the test.
    const sendings = ['First', 'Second', 'Third'].map((text) => {
      draft.setState({ text });
      return sendDraft(draft, session.send);
    });
    expect(await Promise.all(sendings)).toEqual([true, true, true]);
  });
  network.isUp = true;
  // The texts come back joined by blank lines into a single draft, and `sending` must be empty, or
  // the composer would still hold them as being on their way.
  expect(draft.getState()).toMatchObject({ text: 'First\n\nSecond\n\nThird', sending: [] });
  expect([useNetworkStore.getState().sendNotice?.kind, result.current.session.error]).toEqual(['network', undefined]);
});

test('of two messages that came back, the one that the server has after all is not said again with the other', async () => {
  const { chatId } = (await createNewChat(baseId)).data;
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const { draft, session } = result.current;
  await pause();
  // As long as the history can't be read, the client has no means to find out that the first
  // message did arrive, so it has to give back both.
  addFault({ path: '/messages', status: 503, times: Infinity });
  // The first message reaches the server, then the network goes down before the client hears of
  // it. The client sees the same failure for both messages, though the server has one of them.
  const meet = async (answer: () => Promise<Response>) => {
    await answer();
    network.goDown();
    throw new TypeError('Network request failed');
  };
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet });
  const send = (text: string) => {
    draft.setState({ text });
    return sendDraft(draft, session.send);
  };
  await act(async () => void (await Promise.all(['Say hello', 'Say goodbye'].map(send))));
  expect(draft.getState().text).toBe('Say hello\n\nSay goodbye');
  network.isUp = true;
  clearFaults();
  await act(async () => expect(await send(draft.getState().text)).toBe(false));
  await waitFor(() => expect(result.current.session.busy).toBe(false));
  const said = getChat(chatId)!.messages.filter(({ role }) => role === 'user');
  // The draft 'Say hello\n\nSay goodbye' was sent as one text, yet the server ends up with two
  // messages: 'Say hello' from the first attempt, and 'Say goodbye' alone from the second. A plain
  // resend would have stored the greeting twice.
  expect(said.map((message) => getMessageText(message as never))).toEqual(['Say hello', 'Say goodbye']);
  expect(draft.getState().text).toBe('');
});

test("when a message can't be queued for want of a connection, the user is told so in the words of the client", async () => {
  const { chat } = await openChat();
  const { draft } = chat();
  await begin(chat, '9 paragraphs');
  const meet = () => Promise.reject(new TypeError('Failed to fetch'));
  // One detour is laid for each of three attempts, so that the client does not get through by
  // simply trying again.
  for (let attempt = 0; attempt < 3; attempt += 1) {
    network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet });
  }
  act(() => typeText(draft, 'Next'));
  await act(async () => expect(await sendDraft(draft, chat().send)).toBe(true));
  expect(chat().error?.description).toMatch(/^Connection lost/);
  // Nothing is left to try again with.
  act(() => typeText(draft, ''));
  expect(chat().error).toBeUndefined();
  // The reply is still running at this point. Stopping it keeps its remaining events out of the
  // tests that follow, and the same goes for the stops at the end of other tests.
  await act(async () => chat().stop());
});

test('a message that is refused for want of credits inside a stream comes back, with a word about why', async () => {
  const { chat } = await openChat();
  const headers = { 'Content-Type': 'text/event-stream' };
  // This is one server-sent event, closed by the blank line. Its `errorText` is JSON within JSON,
  // and the response has status 200, so the client can recognise the refusal only by reading the
  // code inside the stream.
  const refusal = `data: ${JSON.stringify({ type: 'error', errorText: '{"code":"credit_limit_exceeded"}' })}\n\n`;
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet: () => new Response(refusal, { headers }) });
  await act(async () => expect(await chat().send('Say hello')).toBe('rejected'));
  expect([textsOf(chat), useNetworkStore.getState().sendNotice?.kind]).toEqual([[], 'credit']);
});

test('what is said during a reply waits in the queue, until that is full', async () => {
  const { chat } = await openChat();
  await begin(chat);
  await act(async () => expect(await chat().send('Next')).toBe('queued'));
  expect(chat().queue).toMatchObject({ count: 1, items: [{ text: 'Next' }], steerEnabled: true });
  // The reply is still running, so this message would go into the queue like the one before. The
  // refusal must be told as a notice and must not turn into an error of the chat, whose reply goes
  // on undisturbed.
  addFault({ path: '/chat/', method: 'POST', status: 402 });
  await act(async () => expect(await chat().send('More')).toBe('rejected'));
  expect(useNetworkStore.getState().sendNotice?.kind).toBe('credit');
  expect(chat().error).toBeUndefined();
  await act(async () => chat().stop());
});

test('a message that the user takes out of the queue comes back, even if the answer of the server is lost', async () => {
  const { chat } = await openChat();
  await begin(chat);
  await act(async () => void (await chat().send('Next')));
  // The server does remove the message, but the client only learns that the call failed. It has to
  // find out for itself that the row is gone, and still report `true`.
  loseNextAnswer();
  jest.spyOn(console, 'error').mockImplementationOnce(() => {});
  let removal: Promise<boolean>;
  // The promise is kept and not returned from the callback, so `act` ends at once and the row can
  // be checked while the removal is still under way.
  act(() => void (removal = chat().queue.remove(chat().queue.items[0].id)));
  // On a slow line, its row shows meanwhile that the press has counted.
  expect(chat().queue.items).toMatchObject([{ text: 'Next', sending: true }]);
  await act(async () => expect(await removal).toBe(true));
  expect([chat().queue.count, chat().error]).toEqual([0, undefined]);
  await act(async () => chat().stop());
});

test('what the user has put into a reply comes back when they stop it before the agent has read that', async () => {
  const { chatId, chat } = await openChat();
  const stored = getChat(chatId)!;
  // The tests in which the agent must not have read a steered message give the stored chat this
  // list before the reply begins.
  stored.unread = [];
  await begin(chat);
  for (const text of ['Mine', 'Waiting']) await act(async () => void (await chat().send(text)));
  // 'Mine' was sent first and so is `items[0]`. It moves into the reply, while 'Waiting' stays
  // behind in the queue.
  await act(async () => expect(await chat().queue.steer(chat().queue.items[0].id)).toBe(true));
  const message = { id: 'theirs', parts: [{ type: 'text', text: 'Theirs' }] };
  // The message is posted straight to the server under another user id, so this client learns of
  // it only from the reply.
  post(stored, { message, userId: 'usrColleague', isSteering: true, isRegeneration: false });
  await waitFor(() => expect(chat().queue.pendingSteers.map(({ text }) => text)).toEqual(['Mine', 'Theirs']));
  // A finger often presses twice.
  await act(async () => void (await Promise.all([chat().stop(), chat().stop()])));
  // Of the three texts only 'Mine' returns to the composer: 'Theirs' belongs to a colleague and
  // 'Waiting' is still the one message in the queue. The second press must not add 'Mine' once
  // more.
  expect([chat().draft.getState().text, chat().queue.count]).toEqual(['Mine', 1]);

  await begin(chat, 'Ask me a question');
  await waitFor(() => expect(chat().pendingQuestion).toBeDefined());
  // The agent reads this at once, as it waits for the user.
  await act(async () => expect(await chat().send('No matter')).toBe('sent'));
  await act(async () => chat().stop());
  // The draft is unchanged from the first half of the test. 'No matter' was read by the agent, so
  // it must not come back.
  expect(chat().draft.getState().text).toBe('Mine');
});

/** A chat whose user has put a message into a reply. The agent has not read that yet. */
async function openSteered() {
  const opened = await openChat();
  const { chatId, chat } = opened;
  getChat(chatId)!.unread = [];
  await begin(chat);
  await act(async () => void (await chat().send('Mine')));
  await act(async () => expect(await chat().queue.steer(chat().queue.items[0].id)).toBe(true));
  return opened;
}

test('what was put into a reply comes back also when the chat is left before the server has stopped that', async () => {
  const { chat, unmount } = await openSteered();
  // The delay leaves time to close the screen between the press and the answer to it. The draft is
  // held by the test, as the text arrives in it after the hook is gone.
  addFault({ path: '/stop', delayMs: 200 });
  act(() => void chat().stop());
  const { draft } = chat();
  unmount();
  await waitFor(() => expect(draft.getState().text).toBe('Mine'));
});

test('what was put into a reply comes back into the composer that shows, also when that holds what is typed about the base', async () => {
  const { chatId, chat, unmount } = await openSteered();
  // The second screen of the chat brings a draft of its own and opens before the first one closes.
  // The text has to go to the composer that is visible, behind what is already typed there.
  const draft = createComposerDraft('And');
  renderHook(() => useOpenChat({ baseId, chatId, active: true, draft }), { wrapper });
  unmount();
  await act(async () => chat().stop());
  expect(draft.getState().text).toBe('And\n\nMine');
});

test('what was put into a reply comes back also when no answer says that it was stopped, and the user goes on', async () => {
  const { chat } = await openSteered();
  loseNextAnswer();
  await act(async () => void (await Promise.all([chat().stop(), chat().send('Say hello')])));
  await waitFor(() => expect(chat().draft.getState().text).toBe('Mine'));
});

// Each row is a list of arguments, and the only argument is itself a list, hence the nesting. In
// the first case nothing more is said, in the second 'Say hello' follows without waiting.
test.each([[[]], [['Say hello']]])(
  'what was said past a question comes back when another device stops the reply in that moment, and the user says %j',
  async (more) => {
    const { chatId, chat } = await openChat();
    const stored = getChat(chatId)!;
    stored.unread = [];
    await begin(chat, 'Ask me a question');
    await waitFor(() => expect(chat().pendingQuestion).toBeDefined());
    // The server stops the reply at the very moment in which it should take the message in, as if
    // another device had been quicker. Only this reply object is changed, so a reply to 'Say
    // hello' is not affected.
    jest.spyOn(stored.reply!, 'steer').mockImplementation(() => stop(stored));
    await act(async () => void (await Promise.all(['No matter', ...more].map((text) => chat().send(text)))));
    await waitFor(() => expect(chat().draft.getState().text).toBe('No matter'));
    expect(textsOf(chat)).not.toContain('No matter');
  },
);

test('when a stop fails, the user reads that until the reply has ended by itself', async () => {
  const { chatId, chat } = await openChat();
  await begin(chat, '9 paragraphs');
  // The stop fails, so the reply goes on and ends on its own. The error has to stay until then and
  // vanish with the end, when there is nothing left to stop.
  addFault({ path: '/stop', status: 503 });
  await act(async () => chat().stop());
  expect(chat().error).toMatchObject({ title: 'Could not stop Nuvik', retryable: false });
  await waitFor(() => expect(getChat(chatId)!.reply!.isOver).toBe(true));
  await waitFor(() => expect(chat().busy).toBe(false));
  expect([textsOf(chat)[1], chat().error]).toEqual([getMessageText(getChat(chatId)!.messages[1] as never), undefined]);
});

test('after its connection broke, a reply arrives whole, and the user sees no error', async () => {
  const { chatId, chat, drawn } = await openChat();
  const end = await begin(chat, '9 paragraphs');
  network.breakConnections();
  await act(async () => expect(await end()).toBe('sent'));
  await waitFor(() => expect(chat().busy).toBe(false));
  await pause();
  expect(textsOf(chat)[1]).toBe(getMessageText(getChat(chatId)!.messages[1] as never));
  // All renders are searched, not just the last one, because an error that flashes up and goes
  // away again would also be seen by the user.
  expect(drawn.some(({ error }) => error)).toBe(false);
  // The time of the wait that the user sees does not begin anew.
  expect(new Set(drawn.flatMap(({ startedAt }) => startedAt ?? [])).size).toBe(1);
});

test('when a reply ends in an error, the connection does not count as lost', async () => {
  const { chat, drawn } = await openChat();
  // The outcome tells what became of the message, not of the reply. The message was taken, so it
  // is 'sent' even though the reply fails.
  await act(async () => expect(await chat().send('Let the credits run out')).toBe('sent'));
  await waitFor(() => expect(chat().status).toBe('ready'));
  expect(drawn.some(({ recovery }) => recovery.reconnecting)).toBe(false);
});

test('when a reply never began, the connection does not count as lost, even if the reply before it has no recorded end', async () => {
  const { chatId, chat, unmount } = await openChat();
  await act(async () => expect(await chat().send('Say hello')).toBe('sent'));
  unmount();
  // Without the cache the chat is read anew from the server, and so without the `metadata` that
  // the next line removes. The client then can't tell from its own memory that the earlier reply
  // had ended.
  client.clear();
  getChat(chatId)!.messages[1].metadata = undefined;
  const again = await openChat(chatId);
  const headers = { 'Content-Type': 'text/event-stream' };
  const refusal = 'data: {"type":"start"}\n\ndata: {"type":"error","errorText":"No agent is free"}\n\n';
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet: () => new Response(refusal, { headers }) });
  await act(async () => expect(await again.chat().send('Say more')).toBe('sent'));
  await waitFor(() => expect(again.chat().status).toBe('ready'));
  // The error shows only in passing, since the status is back at 'ready' by now. That is why the
  // recorded renders are searched for it.
  expect(again.drawn.some(({ status }) => status === 'error')).toBe(true);
  expect(again.drawn.some(({ recovery }) => recovery.reconnecting)).toBe(false);
});

test('a chat in which nothing runs offers no retry while the server is down', async () => {
  const { chatId, chat, unmount } = await openChat();
  await act(async () => expect(await chat().send('Say hello')).toBe('sent'));
  await waitFor(() => expect(chat().busy).toBe(false));
  unmount();
  const { env } = apiClient.defaults;
  apiClient.defaults.env = { fetch: () => Promise.reject(new TypeError('Network request failed')) };
  const again = await openChat(chatId);
  // The client asks the server again after a second.
  await act(() => new Promise<void>((resolve) => setTimeout(resolve, 1500)));
  // The connection is put back before the expectations, because one that fails would otherwise
  // leave the following tests without a server.
  apiClient.defaults.env = env;
  // The server could not be reached, so these two messages come from the query cache, which this
  // test does not clear.
  expect(textsOf(again.chat)).toHaveLength(2);
  expect(again.chat().recovery).toMatchObject({ active: false, reconnecting: false, retry: { attempt: 0 } });
});

test('a reply that does not come back can be asked for again', async () => {
  const { chatId, chat } = await openChat();
  await begin(chat);
  const stored = getChat(chatId)!;
  // These three steps take the reply away from the server without a trace: it is halted, its
  // message is removed and the chat forgets it. When the connection breaks after that, the client
  // finds nothing to rejoin.
  stored.reply!.stop();
  stored.messages.pop();
  stored.reply = undefined;
  network.breakConnections();
  await waitFor(() => expect(chat().error).toMatchObject({ title: 'Connection problem', retryable: true }));
  await act(async () => chat().retry());
  await waitFor(() => expect(chat().status).toBe('streaming'));
  // The two messages are the question and its new reply. A count of three would mean that the
  // retry had stored the question again.
  expect([chat().error, stored.messages.length]).toEqual([undefined, 2]);
  await act(async () => chat().stop());
});

test('a failed reply says so after a new start, also when the server keeps no error, and can be asked for again', async () => {
  // The habits of the demo server are shared by all tests, which is why the last line of this test
  // sets them back.
  takeUp({ forgetsErrors: true });
  const { chatId, chat, unmount } = await openChat();
  await act(async () => expect(await chat().send('Make an error')).toBe('sent'));
  await pause();
  // Its error stands in the reply.
  expect(chat().error).toBeUndefined();
  unmount();
  client.clear();
  const again = await openChat(chatId);
  await waitFor(() => expect(again.chat().error).toMatchObject({ title: 'Something went wrong', retryable: true }));
  await act(async () => again.chat().retry());
  await waitFor(() => expect(again.chat().messages.at(-1)?.parts.at(-1)?.type).toBe('data-error'));
  await pause();
  expect([again.chat().error, getChat(chatId)!.messages.length]).toEqual([undefined, 2]);
  takeUp({});
});

test('the agent goes on with the answers to its questions and requests', async () => {
  const { chatId, chat } = await openChat();
  await begin(chat, 'Ask me everything');
  // Gives one entry for each part of the reply, with an empty list where there is no answer. So
  // the checks below can look for an answer without knowing at which position its part stands.
  const answered = () => getChat(chatId)!.messages[1].parts.map(({ output }: any) => output?.answers ?? []);

  await waitFor(() => expect(chat().pendingQuestion?.questions).toHaveLength(2));
  const answeredAt = Date.now();
  // Only the first of the two questions gets an answer. What the server stores names that one
  // question and leaves the other out.
  await act(async () => chat().answer([{ selected: 'All', custom: null }]));
  await waitFor(() => expect(chat().pendingConnect).toBeDefined());
  // The user waits anew.
  expect(chat().startedAt).toBeGreaterThanOrEqual(answeredAt);
  expect(answered()).toContainEqual({ 'Which customers shall I write to?': 'All' });

  await act(async () => chat().resolveGate(chat().pendingConnect!, { outcome: 'cancelled' }));
  await waitFor(() => expect(chat().pendingGoogleSheetPick).toMatchObject({ chat: { baseId, chatId } }));
  expect(answered()).toContainEqual({ outcome: 'cancelled' });
  await act(async () => chat().stop());
});

test('a question is closed once its answer has got through, whatever the connection of the reply does', async () => {
  const { chat } = await openChat();
  await begin(chat, 'Ask me a question');
  await waitFor(() => expect(chat().pendingQuestion?.questions).toHaveLength(2));
  // The reply can't be rejoined while this fault lasts. The question therefore has to close
  // because its answer was confirmed, and not because the reply reports it.
  addFault({ path: '/stream', status: 503, times: Infinity });
  network.breakConnections();
  await act(async () => chat().answer([{ selected: 'All', custom: null }]));
  expect([chat().pendingQuestion, chat().answering]).toEqual([undefined, false]);
  clearFaults();
  await act(async () => chat().stop());
});

test('that an answer did not get through is said until the question has one, also when the line is back', async () => {
  const { chat } = await openChat();
  await begin(chat, 'Ask me a question');
  await waitFor(() => expect(chat().pendingQuestion?.questions).toHaveLength(2));
  const { adapter } = apiClient.defaults;
  // Calls through Axios and the streams take different ways, so both must be cut to make the line
  // dead: the adapter for the answer, `network` for the reply.
  apiClient.defaults.adapter = () => Promise.reject(new AxiosError('Network Error', AxiosError.ERR_NETWORK));
  network.goDown();
  await act(async () => chat().answer([{ selected: 'All', custom: null }]));
  expect(chat().error?.description).toContain('Connection lost');
  apiClient.defaults.adapter = adapter;
  network.isUp = true;
  // The client asks the server again after a second.
  await act(() => new Promise<void>((resolve) => setTimeout(resolve, 1500)));
  // The line is back, but the answer still has not reached the agent, so the error must stay.
  // `answering` is false again, which lets the user press once more.
  expect([chat().error?.title, chat().answering]).toEqual(['Something went wrong', false]);
  await act(async () => chat().answer([{ selected: 'All', custom: null }]));
  expect([chat().error, chat().pendingQuestion]).toEqual([undefined, undefined]);
  await act(async () => chat().stop());
});

test('a chat that can not be read says so, and can be read again', async () => {
  const { chatId, chat: before, unmount } = await openChat();
  await act(async () => void (await before().send('Say hello')));
  unmount();
  // With the history still in the cache the chat would show its messages, and the failure to read
  // them would go unseen.
  client.removeQueries({ queryKey: queryKeys.chatMessages(baseId, chatId) });

  addFault({ path: '/messages', status: 503, times: Infinity });
  const { chat } = await openChat(chatId);
  await pause();
  expect(chat().error).toMatchObject({ title: 'Failed to load messages', description: 'The server is not available' });
  clearFaults();
  await act(async () => chat().retry());
  await waitFor(() => expect(chat().messages).toHaveLength(2));
  // Here the retry reads the chat again and does not ask for a new reply: the server still has the
  // same two messages.
  expect([chat().error, getChat(chatId)!.messages.length]).toEqual([undefined, 2]);

  // Without `times` the fault meets a single call, so the first try fails and the second one, a
  // few lines below, gets through and clears the error.
  addFault({ path: '/feedback', status: 503 });
  await act(async () => expect(await chat().feedback(chat().messages[1].id, 'thumbsUp')).toBe(false));
  expect(chat().error).toMatchObject({ title: 'Could not save feedback', retryable: false });
  await act(async () => expect(await chat().feedback(chat().messages[1].id, 'thumbsUp')).toBe(true));
  expect(chat().error).toBeUndefined();
});

test('a failure to send an answer is not told once the question has been answered elsewhere', async () => {
  const { chatId, chat } = await openChat();
  await begin(chat, 'Ask me a question');
  await waitFor(() => expect(chat().pendingQuestion?.questions).toHaveLength(2));
  const { toolCallId, gateId } = chat().pendingQuestion!;
  addFault({ path: '/tool-output', status: 503 });
  await act(async () => chat().answer([{ selected: 'All', custom: null }]));
  expect(chat().error).toMatchObject({ title: 'Something went wrong' });
  await act(async () => {
    // The answer goes directly through the API and past the session, as it would from another
    // device. The session learns only from the reply that the question is closed.
    await updateToolOutput(baseId, chatId, { toolCallId, gateId, updatedInput: { answers: {} } });
  });
  await waitFor(() => expect(chat().pendingQuestion).toBeUndefined());
  expect(chat().error).toBeUndefined();
  await act(async () => chat().stop());
});

test.each([
  ['is announced', () => {}, 'done'],
  ['is left to the push notification once the app was away', () => appBecomes('background'), undefined],
  ['is not told to another account', () => useSessionStore.setState({ user: undefined }), undefined],
])('the end of a reply that the user saw begin %s', async (_, happen, outcome) => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId, chat, unmount } = await openChat();
  // The reply has to begin while the user looks at the chat and end after they have left it. With
  // the user still present there would be no reason for a banner.
  usePresenceStore.setState({ chatId });
  await begin(chat, '9 paragraphs');
  usePresenceStore.setState({ chatId: undefined });
  act(happen);
  unmount();
  // After the screen is closed the chat is no longer live, but it must remain among those in
  // flight. That entry is what is left to tell that a reply is still expected.
  expect([Object.keys(useInflight.getState().chats), useLiveChats.getState().active]).toEqual([[chatId], {}]);
  await waitFor(() => expect(getChat(chatId)!.reply!.isOver).toBe(true));
  await pause();
  expect(useCompletionBanner.getState().banner?.outcome).toBe(outcome);
});

test('when a chat comes back into view, it shows what was said and typed on another screen of the same chat', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const show = (active: boolean) =>
    renderHook((now: { active: boolean }) => useOpenChat({ baseId, chatId, ...now }), {
      wrapper,
      initialProps: { active },
    });
  const screen = show(true);
  await pause();
  screen.result.current.draft.setState({ text: 'Say hello' });
  screen.rerender({ active: false });

  // The second screen of the same chat finds the text that was typed on the first one, and sends
  // it from there. The first screen has to follow on both counts: two messages, and an empty
  // composer.
  const { session, draft } = show(true).result.current;
  await act(async () => void (await sendDraft(draft, session.send)));
  screen.rerender({ active: true });
  await waitFor(() => expect(textsOf(() => screen.result.current.session)).toHaveLength(2));
  expect(screen.result.current.draft.getState().text).toBe('');
});

test('two screens of a chat read its reply over one connection, and a dead connection is replaced when the user comes back', async () => {
  const { chatId } = (await createNewChat(baseId)).data;
  const show = (active: boolean) =>
    renderHook((now: { active: boolean }) => useOpenChat({ baseId, chatId, ...now }), {
      wrapper,
      initialProps: { active },
    });
  const screen = show(true);
  await pause();
  const fetch = jest.spyOn(network, 'fetch');
  const countStreams = () => fetch.mock.calls.filter(([request]) => /\/stream/.test((request as Request).url)).length;
  // The connection stays open but delivers nothing after six events, so the client gets no error
  // that could tell it that the line is dead.
  addFault({ path: `/chat/${chatId}$`, afterEvents: 6, ending: 'silence' });
  await begin(() => screen.result.current.session, '9 paragraphs');
  screen.rerender({ active: false });
  const sheet = show(true);
  await waitFor(() => expect(getChat(chatId)!.reply!.isOver).toBe(true));
  // The second screen made no stream request of its own. It still counts as busy although the
  // server is done, because the silent connection never delivered the end.
  expect([countStreams(), sheet.result.current.session.busy]).toEqual([0, true]);

  sheet.unmount();
  screen.rerender({ active: true });
  await waitFor(() => expect(screen.result.current.session.busy).toBe(false));
  expect(textsOf(() => screen.result.current.session)[1]).toBe(getMessageText(getChat(chatId)!.messages[1] as never));
});

test('of the chats that were left while their reply is read, only the last one keeps its connection', async () => {
  const fetch = jest.spyOn(network, 'fetch');
  const leave = async (isQuiet = false) => {
    const { chatId, chat, unmount } = await openChat();
    if (isQuiet) addFault({ path: `/chat/${chatId}$`, afterEvents: 1, ending: 'silence' });
    act(() => void chat().send('60 paragraphs'));
    await waitFor(() => expect(chat().messages[0]?.createdAt).toBeDefined());
    await act(async () => unmount());
    // The request that sent the message also carries its reply. Whether its signal is aborted
    // therefore shows if the client has given that connection up.
    const [request] = fetch.mock.calls.findLast(([sent]) => (sent as Request).url.endsWith(chatId))!;
    return { chatId, hasEnded: () => (request as Request).signal.aborted };
  };
  const first = await leave();
  const { unmount } = await openChat(first.chatId);
  const others = [await leave(true), await leave()];
  // The first chat is open again on a screen and keeps its connection. Of the two that were left
  // after it, the silent one was dropped when the next one was left.
  expect([first, ...others].map(({ hasEnded }) => hasEnded())).toEqual([false, true, false]);
  await act(async () => unmount());
  // Now the first chat is the one that was left last, so the third has to give up its connection
  // as well.
  expect(others.map(({ hasEnded }) => hasEnded())).toEqual([true, true]);
});

/** A chat whose long reply has begun when another screen covers it. */
async function openUnderNext(text: string) {
  const fetch = jest.spyOn(network, 'fetch');
  const { chatId } = (await createNewChat(baseId)).data;
  const screen = renderHook(
    ({ active }: { active: boolean }) => useOpenChat({ baseId, chatId, active, covered: !active }),
    { wrapper, initialProps: { active: true } },
  );
  const chat = () => screen.result.current.session;
  await pause();
  await begin(chat, text);
  const [request] = fetch.mock.calls.findLast(([sent]) => (sent as Request).url.endsWith(chatId))!;
  await act(async () => screen.rerender({ active: false }));
  return { chatId, chat, screen, isRead: () => !(request as Request).signal.aborted };
}

test('of the chats under other screens, too, only the last one keeps its connection, and each is whole when it is in view again', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const chats = [
    await openUnderNext('9 paragraphs'),
    await openUnderNext('60 paragraphs'),
    await openUnderNext('40 paragraphs'),
  ];
  // The chats are opened and covered one after the other. Covering the second ends the connection
  // of the first, and covering the third ends that of the second.
  expect(chats.map(({ isRead }) => isRead())).toEqual([false, false, true]);

  await waitFor(() => expect(getChat(chats[0].chatId)!.reply!.isOver).toBe(true));
  const findRecord = (chatId: string) => chatRecord(client, baseChatEndpoints(baseId, chatId));
  // The screens are uncovered from the top down, as a user going back would do it.
  for (const { chatId, chat, screen } of chats.reverse()) {
    const record = findRecord(chatId);
    screen.rerender({ active: true });
    // Each chat must count as busy at once, even the first, whose reply is long over on the
    // server. The client has not seen that end yet and must not present a partial text as
    // finished.
    expect(chat().busy).toBe(true);
    await waitFor(() => expect(chat().busy).toBe(false));
    expect(textsOf(chat)).toEqual(getChat(chatId)!.messages.map((message) => getMessageText(message as never)));
    // The record must be the same object as before the screen came back. A new one would have lost
    // what the old one knew about the running reply.
    expect(findRecord(chatId)).toBe(record);
    screen.unmount();
  }
});

test('the way back to the chat below costs its reply no connection', async () => {
  const below = await openUnderNext('60 paragraphs');
  const { chat, unmount } = await openChat();
  await begin(chat);
  // The upper screen closes and the lower one returns within one `act`, so both belong to the same
  // step. The lower reply must survive it on the connection that it already has.
  await act(async () => {
    unmount();
    below.screen.rerender({ active: true });
  });
  expect(below.isRead()).toBe(true);
  await act(async () => below.chat().stop());
});

test('messages sent without a screen, before the chat was read, stand before those that are sent on its screen', async () => {
  const { chatId } = (await createNewChat(baseId)).data;
  // The history is held back for 200 ms, so the first message is on its way before the client
  // knows what the chat contains.
  addFault({ path: '/messages', delayMs: 200, times: 3 });
  void chatRecord(client, baseChatEndpoints(baseId, chatId)).say('Say one');
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const chat = () => result.current.session;
  // There is no waiting here: the very first render has to show the message that was sent before
  // any screen existed.
  expect(textsOf(chat)).toEqual(['Say one']);
  act(() => void chat().send('Say two'));
  await waitFor(() => expect(textsOf(chat)).toHaveLength(4));
  expect([textsOf(chat)[0], textsOf(chat)[2]]).toEqual(['Say one', 'Say two']);
});

test('a chat does not count as running when its message was refused while no screen showed it', async () => {
  const { chatId } = (await createNewChat(baseId)).data;
  addFault({ path: `/chat/${chatId}$`, method: 'POST', status: 402 });
  // The promise gives `true` although the server refuses the message with 402, so the value alone
  // does not tell whether it was accepted. The list of chats in flight does.
  expect(await chatRecord(client, baseChatEndpoints(baseId, chatId)).say('Say hello')).toBe(true);
  expect(useInflight.getState().chats).toEqual({});
});

test('a message that arrives after its screen was closed shows on the next screen, with its reply', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const show = () => renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const { result: left, unmount } = show();
  await pause();
  let arrive = () => {};
  const way = new Promise<void>((resolve) => (arrive = resolve));
  // The request is held on its way: `answer` passes it to the server only after `arrive` has been
  // called. By then the first screen is closed and the next one is open.
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet: (answer) => way.then(answer) });
  act(() => {
    left.current.draft.setState({ text: 'Say hello' });
    void sendDraft(left.current.draft, left.current.session.send);
  });
  await pause();
  unmount();
  const { result } = show();
  await pause();
  act(arrive);
  await waitFor(() => expect(textsOf(() => result.current.session)).toHaveLength(2));
});

test('a message sent on the next screen waits for the one that was on its way when the last screen was closed', async () => {
  const { chatId, chat: left, unmount } = await openChat();
  let arrive = () => {};
  const way = new Promise<void>((resolve) => (arrive = resolve));
  network.detours.push({ path: /\/chat\/\w+$/, method: 'POST', meet: (answer) => way.then(answer) });
  act(() => void left().send('First'));
  await pause();
  unmount();
  const { chat } = await openChat(chatId);
  act(() => void chat().send('Second'));
  await pause();
  // The server has nothing yet, and 'Second' waits in the queue of the client. Sent at once it
  // could overtake 'First', and the two would be stored the wrong way round.
  expect([getChat(chatId)!.messages, chat().queue.count]).toEqual([[], 1]);
  act(arrive);
  await waitFor(() => expect(textsOf(chat)).toHaveLength(4));
  // The four messages are the two texts, each followed by its reply, so the texts stand at
  // positions 0 and 2.
  expect([textsOf(chat)[0], textsOf(chat)[2]]).toEqual(['First', 'Second']);
});

test('an answer that comes after a chat was left changes nothing for the next screen of the chat', async () => {
  const { chatId, chat: left, unmount } = await openChat();
  await act(async () => void (await left().send('Say hello')));
  await waitFor(() => expect(left().busy).toBe(false));
  addFault({ path: '/feedback', delayMs: 300 });
  let saving: Promise<boolean>;
  act(() => void (saving = left().feedback(left().messages[1].id, 'thumbsUp')));
  unmount();
  const { chat } = await openChat(chatId);
  await begin(chat, '60 paragraphs');
  const findRecord = () => chatRecord(client, baseChatEndpoints(baseId, chatId));
  const record = findRecord();
  await act(async () => void (await saving));
  // The late answer belongs to the closed screen. It must neither end the live state of the new
  // reply nor replace the record that the new screen uses.
  expect([useLiveChats.getState().active, findRecord() === record]).toEqual([{ [chatId]: true }, true]);
  await act(async () => chat().stop());
});

test('an answer that was typed when the question ended goes into the composer, unless it got through', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const chat = () => result.current.session;
  const askAndType = async () => {
    await begin(chat, 'Ask me a question');
    await waitFor(() => expect(chat().pendingQuestion?.questions).toHaveLength(2));
    const drafts = { 0: { selected: '', custom: 'Only the late ones' } };
    const { toolCallId } = chat().pendingQuestion!;
    // The typed words are kept under the id of the tool call, outside the session, as the question
    // card would do. So they still exist when the question itself has gone.
    keepAnswers(toolCallId, { identity: '', index: 0, direction: 0, customOpen: true, drafts });
  };
  await askAndType();
  const { env } = apiClient.defaults;
  // The reply goes on before the server confirms the answer.
  const confirmLate = async (...call: Parameters<typeof fetch>) => {
    apiClient.defaults.env = env;
    const confirmation = await env!.fetch!(...call);
    // The confirmation is held back until the question has disappeared from the screen. For a
    // moment it looks as if the question had ended unanswered, and the typed text must not be put
    // into the composer because of that.
    await waitFor(() => expect(chat().pendingQuestion).toBeUndefined());
    return confirmation;
  };
  apiClient.defaults.env = { ...env, fetch: confirmLate };
  await act(async () => chat().answer([{ selected: null, custom: 'Only the late ones' }]));
  await waitFor(() => expect(chat().busy).toBe(false));
  expect(result.current.draft.getState().text).toBe('');

  await askAndType();
  // This time the question ends without an answer, so the same typed words have to be saved into
  // the composer.
  await act(async () => chat().stop());
  await waitFor(() => expect(result.current.draft.getState().text).toBe('Only the late ones'));
});

test('a message that waits in the queue does not come back into the composer as well', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const chat = () => result.current.session;
  await begin(chat);
  await act(async () => void (await chat().send('Next')));
  // The device is left in the state that it has when the client is closed before the server has answered.
  const [{ id }] = chat().queue.items;
  // The draft claims that 'Next' came back, under the same id as the row that waits in the queue.
  // The id shows that the server has the message, so the composer has to drop its copy and leave
  // the row alone.
  act(() => result.current.draft.setState({ text: 'Next', cameBack: [{ id, text: 'Next', tokens: [] }] }));
  await waitFor(() => expect(result.current.draft.getState().text).toBe(''));
  expect(chat().queue.count).toBe(1);
  await act(async () => chat().stop());
});

test('when a reply ends while its connection is broken, it counts as read if the user looks at the chat', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const { result } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  await begin(() => result.current.session, '9 paragraphs');
  // The client can't rejoin the reply, so it has to learn of its end in another way than from the
  // stream.
  addFault({ path: '/stream', status: 503, times: Infinity });
  network.breakConnections();
  await waitFor(() => expect(getChat(chatId)!.reply!.isOver).toBe(true));
  const { metadata } = getChat(chatId)!.messages[1];
  // `finalizedAt` is an ISO time, and such strings sort in the order of time. The chat counts as
  // read only if the mark is later than the end of the reply, not merely later than its beginning.
  await waitFor(() => expect(getChat(chatId)!.readTime > metadata!.generation!.finalizedAt!).toBe(true));
});

test('a reply counts as seen when the user leaves at the moment of its end', async () => {
  useSessionStore.setState({ user: { id: 'usr1', name: 'Ann', email: 'ann@x.org' } as never });
  const { chatId } = (await createNewChat(baseId)).data;
  const { result, unmount } = renderHook(() => useOpenChat({ baseId, chatId, active: true }), { wrapper });
  const end = await begin(() => result.current.session, '9 paragraphs');
  await act(async () => void (await end()));
  await waitFor(() => expect(result.current.session.busy).toBe(false));
  // The screen closes as soon as the chat is no longer busy, without a pause. The mark for the
  // last opening must still be set later than the end of the reply, or the chat would seem to hold
  // something unseen.
  unmount();
  const { finalizedAt } = getChat(chatId)!.messages[1].metadata!.generation!;
  await waitFor(() => expect(usePrefs.getState().lastOpenedAt[chatId] > finalizedAt!).toBe(true));
});
