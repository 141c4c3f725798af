import { apiClient } from '../api-client';
import { uploadAttachment } from './upload-attachment';

const adapter = jest.fn(async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config }));
const append = jest.spyOn(FormData.prototype, 'append').mockImplementation();

const photo = { uri: 'file:///photo.jpg', type: 'image/jpeg', name: 'photo.jpg' };
const blob = new Blob(['abc']);

test.each([
  ['a file on the phone goes under the name that it is given', photo, ['file', { ...photo, name: 'a.jpg' }]],
  ['and so does one of the browser', blob, ['file', blob, 'a.jpg']],
  [
    'a text is an address, which the server reads',
    'https://example.com/b.jpg',
    ['fileUrl', 'https://example.com/b.jpg'],
  ],
])('%s, without a time limit', async (_, file, part) => {
  append.mockClear();
  Object.assign(apiClient.defaults, { adapter, timeout: 30_000 });
  await uploadAttachment('tbl1', 'rec1', 'fld1', file, 'a.jpg');
  expect(append.mock.calls).toEqual([part]);
  expect(adapter.mock.lastCall?.[0].timeout).toBe(0);
});

test('a file that is given no other name keeps its own', async () => {
  append.mockRestore();
  await uploadAttachment('tbl1', 'rec1', 'fld1', new File(['abc'], 'c.txt'));
  expect(adapter.mock.lastCall?.[0].data.get('file').name).toBe('c.txt');
});

test('the bytes that Node reads from a file arrive as a file', async () => {
  append.mockRestore();
  await uploadAttachment('tbl1', 'rec1', 'fld1', Buffer.from([0, 255, 1]), 'd.bin');
  const part: File = adapter.mock.lastCall?.[0].data.get('file');
  expect([part.name, ...new Uint8Array(await part.arrayBuffer())]).toEqual(['d.bin', 0, 255, 1]);
});
