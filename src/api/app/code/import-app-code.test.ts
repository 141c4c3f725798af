import { importAppCode } from './import-app-code';
import { apiClient } from '../../api-client';

test('an archive that Node has read arrives as a file, byte by byte', async () => {
  const adapter = jest.fn(async (config) => ({ data: {}, status: 200, statusText: 'OK', headers: {}, config }));
  Object.assign(apiClient.defaults, { adapter });
  await importAppCode('bse1', 'app1', Buffer.from([80, 75, 255, 0]));
  const part: File = adapter.mock.lastCall?.[0].data.get('file');
  expect([...new Uint8Array(await part.arrayBuffer())]).toEqual([80, 75, 255, 0]);
});
