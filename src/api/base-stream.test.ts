import { apiClient } from './api-client';
import { duplicateBaseStream } from './base/duplicate-base-stream';
import { exportBaseStream } from './base/export/export-base-stream';
import { importAirtableStream } from './base/import/import-airtable-stream';
import { importBaseStream } from './base/import/import-base-stream';
import { importGoogleSheetStream } from './base/import/import-google-sheet-stream';

const calls = {
  duplicate: () => duplicateBaseStream({ fromBaseId: 'bse1', spaceId: 'spc1' }),
  export: () => exportBaseStream('bse1', { includeData: false }),
  import: () => importBaseStream({} as Parameters<typeof importBaseStream>[0]),
  airtable: () => importAirtableStream({ airtableBaseId: 'app1' }),
  googleSheet: () => importGoogleSheetStream({ spreadsheetId: 's1' }),
};
type Name = keyof typeof calls;

/** A stream that stays open after these events, as one does whose server has more to say. */
function openStream(...events: object[]) {
  const cancel = jest.fn();
  const text = events.map((event) => `data: ${JSON.stringify(event)}\n\n`).join('');
  const start = (controller: ReadableStreamDefaultController) => controller.enqueue(new TextEncoder().encode(text));
  const fetched = jest.spyOn(globalThis, 'fetch');
  fetched.mockResolvedValue(new Response(new ReadableStream({ start, cancel })));
  return { cancel, fetched };
}

const done = { type: 'done', data: { id: 'bse2' } };

test.each<[Name, object, object]>([
  ['duplicate', { message: 'Full' }, { message: 'Full' }],
  ['export', { message: 'Full' }, { message: 'Full' }],
  ['import', { message: ' Full ', status: 402, code: 'payment_required' }, { message: 'Full', status: 402 }],
  ['airtable', { message: ' ' }, { message: 'Import from Airtable failed' }],
  ['googleSheet', { partial: 1 }, { message: 'Import from Google Sheets failed', partial: 1 }],
])('%s: an error event ends the call, and the stream with it', async (name, event, error) => {
  const { cancel } = openStream(done, { type: 'error', ...event });
  await expect(calls[name]()).rejects.toMatchObject(error);
  expect(cancel).toHaveBeenCalled();
});

test.each<[Name, string, string]>([
  ['duplicate', '{"message":"Gone"}', 'Gone'],
  ['duplicate', 'null', 'Duplicate base failed: 502'],
  ['duplicate', '"Down"', 'Down'],
  ['duplicate', '', 'Duplicate base failed: 502'],
  ['export', 'Bad Gateway', 'Export base failed: 502 Bad Gateway'],
  ['import', 'null', 'Import base failed: 502 null'],
  ['airtable', 'x', 'Import from Airtable failed: 502 x'],
])('%s: a request refused with the text %j says "%s"', async (name, text, message) => {
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(text, { status: 502 }));
  await expect(calls[name]()).rejects.toMatchObject({ message, status: 502 });
});

test("of the client's headers, only those are sent that say who asks", async () => {
  Object.assign(apiClient.defaults.headers.common, { Authorization: 'Bearer t', Cookie: '', 'X-Lang': 'en' });
  const { fetched } = openStream({ type: 'error' });
  await calls.export().catch(() => {});
  expect(fetched).toHaveBeenCalledWith('/api/base/bse1/export-stream?includeData=false', {
    method: 'GET',
    headers: { Accept: 'text/event-stream', Authorization: 'Bearer t' },
    credentials: 'include',
  });
});

test('a copy that is done has succeeded, also when the connection breaks right after that', async () => {
  const steps = [
    () => new TextEncoder().encode(`data: ${JSON.stringify(done)}\n`),
    () => Promise.reject(new TypeError()),
  ];
  const pull = async (controller: ReadableStreamDefaultController) => controller.enqueue(await steps.shift()!());
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(new ReadableStream({ pull }, { highWaterMark: 0 })));
  await expect(calls.duplicate()).resolves.toEqual({ data: done.data });
});

test('a progress event that the caller can not parse does not lose the result', async () => {
  const steps = [{ type: 'progress', detail: '{' }, done].map((event) => `data: ${JSON.stringify(event)}\n`);
  jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(steps.join('')));
  const copy = duplicateBaseStream({ fromBaseId: 'bse1', spaceId: 'spc1' }, (_, detail) =>
    JSON.parse(detail as string),
  );
  await expect(copy).resolves.toEqual({ data: done.data });
});
