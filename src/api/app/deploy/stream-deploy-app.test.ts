import { streamDeployApp } from './stream-deploy-app';

const failed = { id: '1', step: 'env', status: 'failed', message: 'No room', timestamp: 1 };
const events = [{ id: 'connect' }, failed, { id: 'complete' }];

test.each([
  [undefined, undefined],
  [{ showBadge: false }, '{"showBadge":false}'],
])('a deploy asked for with %j sends %s, and a failed step is an event like any other', async (ro, body) => {
  const text = events.map((event) => `data: ${JSON.stringify(event)}\n\n`).join('');
  const fetched = jest.spyOn(globalThis, 'fetch').mockResolvedValue(new Response(text));
  const onEvent = jest.fn();
  await streamDeployApp('bse1', 'app1', { ro, onEvent });
  expect(onEvent.mock.calls).toEqual([[failed], [{ id: 'complete' }]]);
  const [url, request] = fetched.mock.lastCall!;
  expect([url, request?.body]).toEqual(['/api/base/bse1/app/app1/deploy/stream', body]);
});
