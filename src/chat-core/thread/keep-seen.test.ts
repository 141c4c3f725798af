/*
 * Checks that a running reply never shows less than was read of it, while one that has ended shows
 * as it is.
 */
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
  // With equal part counts the last text decides: "T" has 1 character against 7, so the seen parts
  // stay.
  const seen = reply(['One', 'Two, th']);
  const [shown] = keepSeen([next], [seen]);
  expect(shown.parts).toMatchObject(expected.map((text) => ({ text })));
  expect(shown.metadata).toEqual(next.metadata);
  // The user has stopped it, and says the next thing.
  const prompt: ChatUIMessage = { id: 'u2', role: 'user', parts: [] };
  // The reply is no longer last here, so only its unfinished state still lets the seen parts stand
  // in.
  expect(keepSeen([next, prompt], [seen])).toEqual([shown, prompt]);
});
