import { deliver } from './deliver';
import { inertChatPlatform } from '../transport/chat-platform';

test('once the answer to a lost message is known, "Stop" asks nothing more', async () => {
  const stop = new AbortController();
  const find = jest.fn(async () => ({ place: 'chat' as const }));
  const post = () => Promise.reject(new TypeError('Network request failed'));
  await deliver({ post, find, platform: inertChatPlatform, stopping: stop.signal });
  stop.abort();
  await Promise.resolve();
  expect(find).toHaveBeenCalledTimes(1);
});
