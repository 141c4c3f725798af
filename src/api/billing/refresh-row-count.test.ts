import { refreshRowCountStream } from './refresh-row-count';

const done = { id: 'done', detail: { bases: [], totalRowCount: 3 } };

const serve = (events: object[]) =>
  jest
    .spyOn(globalThis, 'fetch')
    .mockResolvedValue(new Response(events.map((event) => `data: ${JSON.stringify(event)}\n\n`).join('')));

test('progress is reported at once, and the last result counts', async () => {
  const onProgress = jest.fn();
  serve([{ id: 'done' }, { id: 'progress', completed: 1, total: 2 }, { id: 'error', message: '' }, done]);
  expect(await refreshRowCountStream('spc1', { onProgress })).toEqual(done);
  expect(onProgress.mock.calls).toEqual([[{ id: 'progress', completed: 1, total: 2 }]]);
});

test.each([
  ['an error goes before a result', [{ id: 'error', message: 'No space left' }, done], 'No space left'],
  ['progress is no result', [{ id: 'progress' }], 'Refresh row count stream ended without a result'],
])('a failed count: %s', async (_, events, message) => {
  serve(events);
  await expect(refreshRowCountStream('spc1')).rejects.toThrow(message);
});
