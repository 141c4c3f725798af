import { getMediaTask } from './get-media-task';
import { mediaTaskCreateRoSchema } from './media-task-request';

const request = (item: object, rest: object = {}) => ({
  requestId: 'r1',
  items: [{ description: ' A cat ', prompt: 'Draw a cat', ...item }],
  ...rest,
});
const context = { chatId: 'cht1', messageId: 'cmm1', toolCallId: 'call1' };

test('a request is trimmed and delivers to a file of the chat', () => {
  expect(mediaTaskCreateRoSchema.parse(request({}))).toEqual({
    ...request({ description: 'A cat' }),
    destination: { type: 'chat-file' },
  });
});

test.each([
  ['a blank prompt', request({ prompt: ' \n' }), 'items.0.prompt'],
  [
    'an image that names two sources',
    request({ inputImages: [{ token: 't', sandboxPath: 'a' }] }),
    'items.0.inputImages.0',
  ],
  ['a turn whose images go to a file of the chat', request({}, { context }), 'context'],
])('a request is refused for %s', (_, value, path) => {
  const { issues } = mediaTaskCreateRoSchema.safeParse(value).error!;
  expect(issues.map((issue) => issue.path.join('.'))).toEqual([path]);
});

test('a missing base id does not send the request to another host', async () => {
  await expect(getMediaTask('', 'mgt1')).rejects.toThrow('baseId');
});
