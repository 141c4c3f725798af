/*
 * Sends requests to the demo server in process and checks that what a client builds from the
 * streamed events equals what the server has stored. A test posts with send, turns the response
 * into events with read and into a message with play, and compares the result with the record from
 * getChat. The app, the cookie and the current chat are module variables, so the tests have to run
 * one after the other. Each test starts with a new chat and without faults.
 */
import {
  readUIMessageStream,
  uiMessageChunkSchema,
  parseJsonEventStream,
  type UIMessage,
  type UIMessageChunk,
} from 'ai';

import { createNewChat } from '@/api/chat/create-chat';
import { deleteQueuedChatMessage } from '@/api/chat/delete-queued-chat-message';
import { getChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { getChatMessages } from '@/api/chat/get-chat-messages';
import { resumeChatQueue } from '@/api/chat/resume-chat-queue';
import { MAX_SEND_QUEUE_SIZE } from '@/api/chat/send-queue';
import { stopChatStream } from '@/api/chat/stop-chat-stream';
import { updateToolOutput } from '@/api/chat/update-tool-output';
import { getRandomString } from '@/core/random';

import { createApp } from '../app';
import { connect } from '../connect';
import { addFault, clearFaults } from '../faults';
import { takeProblems } from '../problems';
import { bases } from '../workspace';
import { getChat } from './chats';
import { stop } from './conversation';
import { setPace } from './pace';

const app = createApp('.');
const baseId = bases[0].id;
let cookie = '';
let chatId = '';

// The cookie is for the requests that the tests build themselves. API functions such as
// createNewChat are called without it.
beforeAll(async () => {
  cookie = await connect(app);
});

// Faults are cleared before the chat is created, since one left over from an earlier test could
// hit that very call.
beforeEach(async () => {
  setPace(1);
  clearFaults();
  ({ chatId } = (await createNewChat(baseId)).data);
});

// A recorded problem fails the test even if all its own expectations held.
afterEach(() => expect(takeProblems()).toEqual([]));

/**
 * The headers stand after the spread, so headers given in init would be replaced by the cookie.
 */
const request = async (path: string, init?: RequestInit) =>
  app.fetch(
    new Request(`http://demo.example/api/base/${baseId}/chat/${chatId}${path}`, { ...init, headers: { cookie } }),
  );

/**
 * Each message gets its own id, by which the server recognises one that is sent again. To repeat a
 * message, a test sends the same object twice.
 */
const userMessage = (text: string) => ({ id: getRandomString(8), role: 'user', parts: [{ type: 'text', text }] });

/**
 * The extra fields come last, so that they can replace the trigger, as the test for regeneration
 * does.
 */
const send = async (message: object, extra?: object) =>
  request('', { method: 'POST', body: JSON.stringify({ trigger: 'submit-message', messages: [message], ...extra }) });

/** Reads events until the stream ends or breaks, or until there are enough. */
async function read({ body }: Response, count = Infinity): Promise<UIMessageChunk[]> {
  const reader = parseJsonEventStream({ stream: body!, schema: uiMessageChunkSchema }).getReader();
  const events: UIMessageChunk[] = [];
  while (events.length < count) {
    // A connection that breaks rejects the read. It counts as the end here, so the events before
    // the break are still returned.
    const { done, value } = await reader.read().catch(() => ({ done: true, value: undefined }));
    if (done || !value) return events;
    if (!value.success) throw value.error;
    events.push(value.value);
  }
  // Reached only when enough events were read. It lets go of the response, while the reply on the
  // server runs on.
  await reader.cancel();
  return events;
}

/** What a client makes of the events, going on in the copy that it holds. */
async function play(events: UIMessageChunk[], held?: UIMessage) {
  const stream = new ReadableStream<UIMessageChunk>({
    start(controller) {
      events.forEach((event) => controller.enqueue(event));
      controller.close();
    },
  });
  let message = held;
  // Each copy holds the message as far as it has come, so the last one is complete. An error event
  // makes the loop throw.
  for await (const copy of readUIMessageStream({ stream, message: held, terminateOnError: true })) message = copy;
  return message!;
}

const pause = (milliseconds: number) => new Promise((resolve) => setTimeout(resolve, milliseconds));

/**
 * The round trip through JSON drops undefined properties, so both sides are compared in the form
 * in which they would travel.
 */
const plain = (parts: unknown) => JSON.parse(JSON.stringify(parts)) as unknown;

async function settle() {
  // The reply is looked up anew in each round, so one that was started from the queue in the
  // meantime is waited for too.
  while (getChat(chatId)!.reply?.isOver === false) await pause(2);
  return getChat(chatId)!.messages;
}

const firstText = (parts: unknown[]) =>
  (parts as { type: string; text: string }[]).find(({ type }) => type === 'text')?.text;

test.each(['Say hello', 'Use your tools', '3 paragraphs'])('a reply streams as it is stored: %s', async (prompt) => {
  const message = await play(await read(await send(userMessage(prompt))));
  const [, reply] = getChat(chatId)!.messages;
  expect(plain(message.parts)).toEqual(plain(reply.parts));
  expect(message).toMatchObject({ id: reply.id, metadata: { generation: { status: 'succeeded' } } });
});

test('a reply continues without a reader, and can be read on from any point after the stored parts', async () => {
  // One event is enough to know that the reply has begun. After that, nobody reads this response
  // any more.
  await read(await send(userMessage('Use every tool')), 1);
  const resumed: Promise<UIMessage>[] = [];
  while (!getChat(chatId)!.reply!.isOver) {
    const { data } = await getChatMessages(baseId, chatId);
    const held = data.messages[1] as UIMessage<{ generation: { resumeAfterSeq: number } }>;
    const { resumeAfterSeq } = held.metadata!.generation;
    // resumeAfterSeq tells up to which event the stored parts reach. The stream has to go on right
    // after it, or the copy would miss words or hold them twice.
    const rest = await request(`/stream?afterSeq=${resumeAfterSeq}&messageId=${held.id}`);
    // The reads are collected and not awaited, so that many readers follow the same reply at once,
    // each from another point. Another status is passed over, because the reply may end between
    // the two calls.
    if (rest.status === 200) resumed.push(read(rest).then((events) => play(events, held)));
    await pause(5);
  }
  const [, stored] = getChat(chatId)!.messages;
  // Guards against a reply that ends too soon, with which the comparison below would prove little.
  expect(resumed.length).toBeGreaterThan(20);
  for (const message of await Promise.all(resumed)) expect(plain(message.parts)).toEqual(plain(stored.parts));
  // After the end there is no running reply to follow, hence a status without content.
  expect((await request('/stream')).status).toBe(204);
});

test('without a number, the running reply is sent from its beginning', async () => {
  await read(await send(userMessage('Use your tools')), 30);
  const events = await read(await request('/stream'));
  const [, stored] = getChat(chatId)!.messages;
  // The binding event names the stored message and the number from which the events follow, here 0
  // for the beginning.
  expect(events[0]).toMatchObject({ type: 'data-stream-binding', data: { messageId: stored.id, afterSeq: 0 } });
  expect(plain((await play(events)).parts)).toEqual(plain(stored.parts));
});

test('a chat gets its name from the text of the first message, and not from the skills and files in it', async () => {
  // The skill, the file marker and the line breaks fall away, which leaves only the question as
  // the name.
  await read(await send(userMessage('/gmail\n@att[Plan.pdf](token:a1;type:application/pdf;size:5)\nWho waits?')));
  expect(getChat(chatId)!.name).toBe('Who waits?');
});

test('a prompt that is sent twice is answered once', async () => {
  const message = userMessage('Say hello');
  const [first, again] = [await send(message), await send(message)];
  // The first event is left out because it belongs to the single stream and not to the reply that
  // both streams carry.
  expect((await read(first)).slice(1)).toEqual((await read(again)).slice(1));
  expect(getChat(chatId)!.messages).toHaveLength(2);
});

test('only the last prompt is answered anew', async () => {
  const again = { trigger: 'regenerate-message' };
  const [first, last] = [userMessage('Make an error'), userMessage('Say hello')];
  for (const message of [first, last]) await read(await send(message));
  const before = getChat(chatId)!.messages.map(({ id }) => id);
  // An unknown message gives 404. The first prompt gives 409, because another user message follows
  // it.
  expect((await send(userMessage('Never sent'), again)).status).toBe(404);
  expect((await send(first, again)).status).toBe(409);
  await read(await send(last, again));
  const after = getChat(chatId)!.messages.map(({ id }) => id);
  // Both prompts and the first reply keep their ids, and only the fourth message, the last reply,
  // is replaced.
  expect(after).toEqual([...before.slice(0, 3), expect.not.stringMatching(before[3])]);
});

test('a stopped reply keeps its words and its queue waits until it is resumed', async () => {
  const reply = await send(userMessage('Write something long'));
  const [next, dropped] = [userMessage('Next'), userMessage('Not this')];
  // The acknowledgement comes as a stream of its own, while the first response still carries the
  // running reply.
  const [ack] = await read(await send(next), 1);
  expect(ack).toMatchObject({ type: 'data-queue-ack', data: { messageId: next.id, position: 1, paused: false } });
  await send(dropped);
  await deleteQueuedChatMessage(baseId, chatId, dropped.id);

  // Reads far enough for the reply to hold some text before it is stopped.
  await read(reply, 20);
  await stopChatStream(baseId, chatId);
  const [, stopped] = getChat(chatId)!.messages;
  // A stop by the user counts as success, not as failure.
  expect(stopped.metadata?.generation).toMatchObject({ status: 'succeeded', finalizedAt: expect.any(String) });
  expect(firstText(stopped.parts)).toMatch(/^\*\*1\.\*\* The import/);
  const { data: status } = await getChatGenerationStatus(baseId, chatId);
  expect(status).toMatchObject({ generationState: 'succeeded', queue: { queuedCount: 1, paused: true } });

  await resumeChatQueue(baseId, chatId);
  // The waiting message has become an ordinary prompt with its own reply, so no message carries a
  // delivery state any more.
  expect((await settle()).map(({ role, metadata }) => [role, metadata?.delivery])).toEqual(
    ['user', 'assistant', 'user', 'assistant'].map((role) => [role, undefined]),
  );
});

test('a full queue refuses the next message', async () => {
  // This reply has to outlast all posts below, since its end would take the first message out of
  // the queue.
  await send(userMessage('Write something long'));
  for (let position = 1; position <= MAX_SEND_QUEUE_SIZE; position += 1) {
    expect(await read(await send(userMessage('Next')))).toMatchObject([{ data: { position } }]);
  }
  const refused = await send(userMessage('One too many'));
  expect([refused.status, await refused.json()]).toMatchObject([
    429,
    { data: { localization: { i18nKey: 'httpErrors.chat.sendQueueLimit' } } },
  ]);
  // Stopping also pauses the queue, so none of the waiting messages is answered after the test.
  await stopChatStream(baseId, chatId);
});

test('a steering message enters the running reply', async () => {
  const reply = await send(userMessage('Use your tools'));
  const steering = userMessage('Only the open ones');
  // The steering post is only acknowledged. Its text shows up in the stream of the running reply,
  // which is read below.
  expect(await read(await send(steering, { sendMode: 'steer' }))).toEqual([
    { type: 'data-steer-ack', data: { steered: true } },
  ]);
  const { parts } = await play(await read(reply));
  // The steered message stands between the prompt and the reply, although it was sent after the
  // reply had begun.
  const [, steered, stored] = await settle();
  expect(parts).toContainEqual({
    type: 'data-conversation-input',
    data: { mode: 'steer', text: 'Only the open ones' },
  });
  expect(plain(parts)).toEqual(plain(stored.parts));
  expect(steered).toMatchObject({ id: steering.id, parts: [{ type: 'text' }, { type: 'data-steered' }] });
});

test('the agent waits for the answer to its question and goes on with it', async () => {
  // Not awaited, because the stream cannot end before the question is answered further down.
  const reply = read(await send(userMessage('Ask me a question')));
  while (!getChat(chatId)!.reply!.isWaitingOnUser) await pause(2);
  // The waiting call is the last part of the reply so far, since the agent does nothing more until
  // the answer comes.
  const call = getChat(chatId)!.messages[1].parts.at(-1) as any;
  const answers = { 'In which languages?': 'Deutsch' };
  const { gateId } = call.callProviderMetadata.pi;
  const body = { toolCallId: call.toolCallId, gateId, updatedInput: { questions: call.input.questions, answers } };
  await updateToolOutput(baseId, chatId, body);
  // The gate takes one answer, so the same body is a conflict the second time.
  await expect(updateToolOutput(baseId, chatId, body)).rejects.toMatchObject({ status: 409 });

  const { parts } = await play(await reply);
  expect(parts).toContainEqual(expect.objectContaining({ state: 'output-available', output: { answers } }));
  expect(plain(parts)).toEqual(plain(getChat(chatId)!.messages[1].parts));
});

test('a reply stays stopped also when its question was answered in the same moment', async () => {
  const reply = read(await send(userMessage('Ask me a question')));
  const { reply: running, messages } = getChat(chatId)!;
  while (!running!.isWaitingOnUser) await pause(2);
  // The steering message settles the open question. No await stands between it and the stop, so
  // the script has no chance to go on before both have happened.
  running!.steer('No matter');
  stop(getChat(chatId)!);
  await reply;
  // Leaves time for a late step of the script, which might otherwise change the status unnoticed
  // after the check.
  await pause(5);
  expect(messages[1].metadata?.generation?.status).toBe('succeeded');
});

test('refusals and failures say what went wrong', async () => {
  const refused = await send(userMessage('I have no credits'));
  expect([refused.status, (await refused.json()).code]).toEqual([402, 'credit_limit_exceeded']);
  // The refusal comes before anything is stored, so the chat stays empty. A failed reply, by
  // contrast, is stored with its prompt.
  expect(getChat(chatId)!.messages).toEqual([]);

  const events = await read(await send(userMessage('Make an error')));
  expect(events.at(-1)).toEqual({ type: 'error', errorText: expect.stringContaining('"sandbox_capacity_full"') });
  expect(getChat(chatId)!.messages[1].metadata?.generation?.status).toBe('failed');
});

test('a fault affects a single call, and the reply itself stays complete', async () => {
  // Breaks the next call for this chat after five events. The calls further down reach the same
  // reply again.
  addFault({ path: chatId, afterEvents: 5 });
  const dropped = await read(await send(userMessage('Say hello')));
  expect(dropped).toHaveLength(5);

  addFault({ path: '/stream', afterEvents: 3, ending: 'silence' });
  const silent = (await request('/stream')).body!.getReader();
  const { value } = await silent.read();
  // The id of this single stream is needed to ask for its transport state, and stands in its first
  // event.
  const [, streamInstanceId] = /"streamInstanceId":"(\w+)"/.exec(new TextDecoder().decode(value))!;
  const { data: attached } = await getChatGenerationStatus(baseId, chatId, streamInstanceId);
  expect(attached).toMatchObject({ generationState: 'running', transportState: 'attached' });
  // These two reads use up what is left of the three events that the fault lets through.
  await silent.read();
  await silent.read();
  const silence = silent.read();
  // A read that ended would give an object, so undefined shows that the pause won and that the
  // stream is open but silent.
  await expect(Promise.race([silence, pause(20)])).resolves.toBeUndefined();
  const { data } = await getChatGenerationStatus(baseId, chatId, streamInstanceId);
  // A silent stream no longer counts as attached, though its connection is still open, so a client
  // may attach anew.
  expect(data).toMatchObject({ generationState: 'running', transportState: 'attachable' });

  addFault({ path: '/generation/status', status: 503, delayMs: 5 });
  await expect(getChatGenerationStatus(baseId, chatId)).rejects.toMatchObject({ status: 503 });
  // A new stream without a number begins at the start, so it makes up for everything that the
  // faults held back.
  const { parts } = await play(await read(await request('/stream')));
  expect(plain(parts)).toEqual(plain((await settle())[1].parts));
});
