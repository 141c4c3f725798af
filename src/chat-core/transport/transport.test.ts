import { configApi, apiClient } from '@/api/api-client';

import { createAppChatEndpoints } from './app-chat-endpoints';
import { createBaseChatEndpoints } from './base-chat-endpoints';
import { createChatTransport, resumeStreamUrl } from './chat-transport';
import { Silence } from './dead-connection';
import { toDoorError } from './send-door';
import type { ChatUIMessage } from '../messages/chat-message';

const parts: ChatUIMessage['parts'] = [{ type: 'text', text: 'Hi' }];
const user = (id: string): ChatUIMessage => ({ id, role: 'user', parts });

const events = (...chunks: object[]) =>
  new Response(chunks.map((chunk) => `data: ${JSON.stringify(chunk)}\n\n`).join(''), {
    headers: { 'Content-Type': 'text/event-stream' },
  });

/** A server that gives the same answer to every post. */
function serverThatAnswers(answer: () => Response) {
  const posts: { url: string; init: RequestInit; body: Record<string, unknown> }[] = [];
  const fetch = async (url: unknown, init: RequestInit = {}) => {
    posts.push({ url: String(url), init, body: init.body ? JSON.parse(String(init.body)) : {} });
    return answer();
  };
  return { posts, transport: { fetch: fetch as typeof globalThis.fetch, headers: { A: 'b' } } };
}

function chatThatAnswers(answer: () => Response) {
  const { posts, transport } = serverThatAnswers(answer);
  return { posts, chat: createBaseChatEndpoints('bse1', 'cht1', transport) };
}

beforeAll(() => {
  configApi({ token: 'x', endpoint: 'https://orvane.test' });
  expect(apiClient.defaults.baseURL).toBe('https://orvane.test/api');
});

test('sends the newest user message only, and the extra fields never replace the request’s own', async () => {
  const { chat, posts } = chatThatAnswers(() => events());
  const reply: ChatUIMessage = { id: 'a1', role: 'assistant', parts: [] };
  const request = { chatId: 'cht1', trigger: 'submit-message', abortSignal: undefined, messageId: undefined } as const;
  const body = { model: 'm', id: 'other', messages: 'none' };
  await chat.createTransport().sendMessages({ ...request, messages: [user('u1'), user('u2'), reply], body });
  await chat.createTransport().sendMessages({ ...request, messages: [reply] });
  expect(posts[0].url).toBe('https://orvane.test/api/base/bse1/chat/cht1');
  expect(posts[0].init).toMatchObject({ credentials: 'include', headers: { a: 'b' } });
  expect(posts[0].body).toEqual({ model: 'm', id: 'cht1', trigger: 'submit-message', messages: [user('u2')] });
  expect(posts[1].body.messages).toEqual([]);
});

test.each([
  ['/s', { afterSeq: 0, messageId: 'a/1' }, '/s?afterSeq=0&messageId=a%2F1'],
  ['/s?x=1', { afterSeq: 7, messageId: 'a1' }, '/s?x=1&afterSeq=7&messageId=a1'],
  ['/s', { afterSeq: 7 }, '/s'],
  ['/s', { afterSeq: '7', messageId: 'a1' }, '/s'],
])('resumes %s after %j', async (url, point, expected) => {
  expect(resumeStreamUrl(url, point)).toBe(expected);
  const fetch = jest.fn(async () => new Response(null, { status: 204 }));
  const transport = createChatTransport('/send', url, { fetch: fetch as typeof globalThis.fetch });
  expect(await transport.reconnectToStream({ chatId: 'cht1', body: point })).toBeNull();
  expect(fetch).toHaveBeenCalledWith(expected, expect.objectContaining({ method: 'GET' }));
});

test('a stream that says nothing holds no connection', async () => {
  jest.useFakeTimers();
  const fetch = jest.fn((_url: unknown, _init?: RequestInit) => new Promise<Response>(() => {}));
  const transport = createChatTransport('/send', '/stream', { fetch: fetch as typeof globalThis.fetch });
  const failure = transport.reconnectToStream({ chatId: 'cht1' }).catch((error) => error);
  await jest.advanceTimersByTimeAsync(30_000);
  expect([await failure, fetch.mock.lastCall?.[1]?.signal?.aborted]).toEqual([expect.any(Silence), true]);
  jest.useRealTimers();
});

test.each([
  ['queued', [{ type: 'data-queue-ack', data: { queued: true, messageId: 'u1' } }], { queued: { position: 1 } }],
  [
    'not really queued',
    [{ type: 'data-queue-ack', data: { queued: false, messageId: 'u1' } }],
    { streamStarted: true },
  ],
  ['steered', [{ type: 'data-steer-ack', data: { steered: true } }], { steered: true }],
  ['not steered', [{ type: 'data-steer-ack', data: {} }], { steered: false }],
  ['answered with a reply', [{ type: 'start' }, { type: 'finish' }], { streamStarted: true }],
])('a message posted at the door is %s', async (_, chunks, expected) => {
  const { chat, posts } = chatThatAnswers(() => events(...chunks));
  expect(await chat.enqueue({ id: 'u1', parts }, { effort: 'high' })).toMatchObject(expected);
  expect(await chat.steer({ id: 'u1', parts })).toBe('steered' in expected && expected.steered);
  const request = { id: 'cht1', trigger: 'submit-message', messageId: 'u1', messages: [user('u1')] };
  expect(posts.map(({ body }) => body)).toEqual([
    { ...request, effort: 'high' },
    { ...request, sendMode: 'steer' },
  ]);
});

test('an event of a kind that only newer clients know is passed over, and half an event is a broken connection', async () => {
  const read = async (answer: () => Response) => {
    const stream = await chatThatAnswers(answer).chat.createTransport().reconnectToStream({ chatId: 'cht1' });
    const types: string[] = [];
    const reader = stream!.getReader();
    for (let next = await reader.read(); !next.done; next = await reader.read()) types.push(next.value.type);
    return types;
  };
  expect(await read(() => events({ type: 'start' }, { type: 'usage', credit: 1 }, { type: 'finish' }))).toEqual([
    'start',
    'finish',
  ]);
  await expect(read(() => new Response('data: {"type":"sta\n\n'))).rejects.toThrow();
});

test('a message that the server refuses fails with its reason, and one without an answer fails, too', async () => {
  const refusal = { message: 'Full', data: { localization: { i18nKey: 'httpErrors.chat.sendQueueLimit' } } };
  const refused = chatThatAnswers(() => new Response(JSON.stringify(refusal), { status: 429 }));
  await expect(refused.chat.enqueue({ parts })).rejects.toMatchObject({
    message: 'Send failed',
    response: { data: refusal, status: 429 },
  });
  await expect(chatThatAnswers(() => events()).chat.enqueue({ parts })).rejects.toThrow('without an answer');
  const broken = chatThatAnswers(() => new Response('Bad gateway', { status: 502 }));
  await expect(broken.chat.enqueue({ parts })).rejects.toThrow('Bad gateway');
  expect(toDoorError('429')).toMatchObject({ message: 'Send failed', response: { data: 429 } });
});

test('the chat of an app goes by the app, its stored messages by the chat', async () => {
  const requests: string[] = [];
  apiClient.defaults.adapter = async (config) => {
    requests.push(`${config.method} ${config.url} ${config.data ?? ''}`.trim());
    return { data: { accepted: 'true' }, status: 200, statusText: '', headers: {}, config };
  };
  const { posts, transport } = serverThatAnswers(() => events({ type: 'start' }));
  const chat = createAppChatEndpoints('bse1', 'app1', 'cht1', transport);
  await chat.enqueue({ id: 'u1', parts });
  expect([chat.key, posts[0].url, posts[0].body.id]).toEqual([
    'app:bse1:app1:cht1',
    'https://orvane.test/api/base/bse1/app/app1/chat',
    'app1',
  ]);
  expect(await chat.steer({ id: 'u1', parts })).toBe(false);
  await chat.stop();
  await chat.feedback('a1', null, 'not sent');
  await chat.feedback('a1', 'thumbsDown', '');
  expect(requests).toEqual([
    'post /base/bse1/app/app1/chat/steer {"queuedMessageId":"u1"}',
    'post /base/bse1/app/app1/chat/cancel',
    'patch /base/bse1/chat/cht1/messages/a1/feedback {"type":null}',
    'patch /base/bse1/chat/cht1/messages/a1/feedback {"type":"thumbsDown"}',
  ]);
});
