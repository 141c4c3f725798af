import { attachmentUrlSchema } from './attachment-url';

test.each([
  ['https://files.example/a/../b.csv', true],
  ['/api/attachments/read/public/a..b/100%.csv?name=../x', true],
  ['file:///etc/passwd', false],
  ['//files.example/a.csv', false],
  ['/api/attachments/readable', false],
  ['/api/attachments/read/../../admin/setting', false],
  ['/api/attachments/read/a/%2E%2e/%2e./x', false],
  ['/api/attachments/read/..%2F..%2Fx', false],
  ['/api/attachments/read/..\\x', false],
  ['/api/attachments/read/.\t./x', false],
  ['/api/attachments/read/..?x', false],
])('the file at %j may be imported: %s', (address, expected) => {
  expect(attachmentUrlSchema.safeParse(address).success).toBe(expected);
});
