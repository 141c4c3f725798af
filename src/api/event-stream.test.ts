import { HttpError } from '@/core/http-error';

import { streamAdminIntegrityBaseCheck } from './admin/integrity/admin-integrity-streams';
import { streamSpaceV2RolloutCheck } from './admin/space/space-v2-rollout-streams';
import { apiClient } from './api-client';
import { streamSSE as streamPath } from './path-sse-stream';
import { readSSEStream, streamSSE } from './sse-stream';

/** Answers the next request with this body, cut into pieces of a few bytes. */
function serve(body: string | null, status = 200, cancel?: () => void) {
  const bytes = new TextEncoder().encode(body ?? '');
  const stream = new ReadableStream<Uint8Array>({
    start(controller) {
      for (let at = 0; at < bytes.length; at += 3) controller.enqueue(bytes.slice(at, at + 3));
      if (!cancel) controller.close();
    },
    cancel,
  });
  return jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(body === null ? null : stream, { status }));
}

const events = ['connect', 'progress', 'complete', 'done'].map((id) => `data: {"id":"${id}","name":"é 漢 😀"}`);
const stream = `event: x\n${events.join('\n\n')}\ndata: {broken\ndata: [DONE]\ndata:{"id":"last"}`;

test('both readers give whole events, and each skips the ids that it ignores', async () => {
  const seen: string[] = [];
  serve(stream);
  await streamSSE<{ id: string; name: string }>('https://one.example/x', {}, { onResult: ({ id }) => seen.push(id) });
  expect(seen).toEqual(['progress', 'done', 'last']);

  seen.length = 0;
  const fetched = serve(stream);
  await streamPath<{ id: string; name?: string }>(
    '/x',
    {},
    { onEvent: ({ id, name }) => seen.push(id + (name ?? '')) },
  );
  expect(seen).toEqual(['progressé 漢 😀', 'completeé 漢 😀', 'doneé 漢 😀', 'last']);
  expect(fetched.mock.lastCall?.[0]).toBe('/api/x');
});

test('every line is an event of its own, a text or a number too', async () => {
  const onEvent = jest.fn();
  serve('data: "a"\ndata: 1\ndata: {"id":\ndata: 2}\n\ndata:   {"id":"b"}\ndata: false');
  await streamPath('/x', {}, { onEvent });
  expect(onEvent.mock.calls).toEqual([['a'], [1], [{ id: 'b' }], [false]]);
});

test('an event of some megabytes is read in no time', async () => {
  const piece = { done: false, value: new Uint8Array(4096).fill(32) };
  const read = jest.fn().mockResolvedValue({ done: true });
  for (let count = 0; count < 2000; count += 1) read.mockResolvedValueOnce(piece);
  const start = Date.now();
  await readSSEStream({ read, cancel: async () => {} }, {});
  expect(Date.now() - start).toBeLessThan(5000);
});

test.each([
  ['without a blank line behind it', ''],
  ['behind a line that nobody can read', 'data: {broken\n'],
])('an event is given at once, also %s', async (_, before) => {
  const onResult = jest.fn();
  const read = jest.fn().mockRejectedValue(new Error('cut off'));
  read.mockResolvedValueOnce({ done: false, value: new TextEncoder().encode(`${before}data: {"id":"a"}\n`) });
  await expect(readSSEStream({ read, cancel: async () => {} }, { onResult })).rejects.toThrow('cut off');
  expect(onResult.mock.calls).toEqual([[{ id: 'a' }]]);
});

test('each reader rejects a refused request with its own kind of error', async () => {
  serve('{"message":"Gone","code":"not_found"}', 404);
  await expect(streamSSE('https://one.example/x', {})).rejects.toEqual(new HttpError({ message: 'Gone' }, 404));
  serve('Bad Gateway', 502);
  await expect(streamPath('/x', {}, { errorPrefix: 'Deploy failed' })).rejects.toThrow(
    'Deploy failed: 502 Bad Gateway',
  );
  serve(null);
  await expect(streamPath('/x', {})).rejects.toThrow('No response body for SSE stream');
});

test('an error in the callback ends the reading and closes the connection', async () => {
  const seen: string[] = [];
  const cancel = jest.fn();
  serve(stream, 200, cancel);
  const onEvent = ({ id }: { id: string }) => {
    seen.push(id);
    if (id === 'complete') throw new Error('enough');
  };
  await expect(streamPath('/x', {}, { onEvent })).rejects.toThrow('enough');
  expect([seen, cancel.mock.calls.length]).toEqual([['progress', 'complete'], 1]);
});

test('a header of the caller replaces one of the client, in small or capital letters', async () => {
  apiClient.defaults.headers.common['X-Lang'] = 'fr';
  const fetched = serve(stream);
  await streamPath('/x', { method: 'POST', headers: new Headers({ 'x-lang': 'de', 'Content-Type': 'text/plain' }) });
  const headers = fetched.mock.lastCall?.[1]?.headers;
  expect(headers).toEqual({ 'x-lang': 'de', 'content-type': 'text/plain', Accept: 'text/event-stream' });
});

test('headers may come in the class of another fetch, and numbers among them are sent by those readers that write them as text', async () => {
  class ForeignHeaders {
    entries = () => [['X-Foreign', 'yes']].values();
  }
  Object.assign(apiClient.defaults.headers, { get: new ForeignHeaders() });
  Object.assign(apiClient.defaults.headers.common, { 'X-Build': 5, 'X-Region': undefined, accept: 'text/html' });
  const sent = async (check: typeof streamAdminIntegrityBaseCheck) => {
    const fetched = serve('');
    await check('id1', { statuses: ['error'] });
    return fetched.mock.lastCall?.[1]?.headers;
  };
  const both = { 'X-Lang': 'fr', 'X-Foreign': 'yes', Accept: 'text/event-stream' };
  expect(await sent(streamSpaceV2RolloutCheck)).toEqual(both);
  expect(await sent(streamAdminIntegrityBaseCheck)).toEqual({ ...both, 'X-Build': '5' });
});

test("a line that can't be read is left out by a rollout check, and fails a check of the instance", async () => {
  const onResult = jest.fn();
  serve(stream);
  await streamSpaceV2RolloutCheck('spc1', { onResult });
  expect(onResult.mock.calls.map(([{ id }]) => id)).toEqual(['progress', 'done', 'last']);
  serve(stream);
  await expect(streamAdminIntegrityBaseCheck('bse1', { onResult })).rejects.toThrow(SyntaxError);
});
