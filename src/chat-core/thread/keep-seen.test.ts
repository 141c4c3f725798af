import { keepSeen } from './keep-seen';
import type { ChatUIMessage } from '../messages/chat-message';

const reply = (texts: string[], status: 'running' | 'succeeded' = 'running'): ChatUIMessage => ({
  id: 'a1',
  role: 'assistant',
  parts: texts.map((text) => ({ type: 'text', text })),
  metadata: { generation: { status } },
});

test.each([
  ['a reply that has yet to catch up', reply(['One', 'T']), ['One', 'Two, th']],
  ['a reply that goes on from an earlier part', reply(['One']), ['One', 'Two, th']],
  ['a reply that has caught up', reply(['One', 'Two, three']), ['One', 'Two, three']],
  ['a reply that ended with less', reply(['One'], 'succeeded'), ['One']],
])('after a break the screen shows %s as what was read of it, or more', (_, next, expected) => {
  const [shown] = keepSeen([next], [reply(['One', 'Two, th'])]);
  expect(shown.parts).toMatchObject(expected.map((text) => ({ text })));
  expect(shown.metadata).toBe(next.metadata);
});
