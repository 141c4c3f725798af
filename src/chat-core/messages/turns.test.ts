import type { ChatUIMessage } from './chat-message';
import { groupTurns } from './turns';

const message = (id: string) => ({ id, role: id[0] === 'u' ? 'user' : 'assistant', parts: [] }) as ChatUIMessage;
const list = (ids: string) => ids.split(' ').map(message);
const seen = (messages: ChatUIMessage[]) =>
  groupTurns(messages).map((turn) => `${turn.key}: ${turn.messages.map(({ id }) => id).join(' ')}`);

test('a prompt opens a turn, and so does a reply that has none', () => {
  expect(seen(list('a0 u1 u2 a3 a4'))).toEqual(['a0: a0', 'u1: u1', 'u2: u2 a3 a4']);
  expect(groupTurns([])).toEqual([]);
});

test.each<[string, (held: ChatUIMessage[]) => ChatUIMessage[], string[]]>([
  ['a reply comes in', (held) => [...held, message('a5')], ['u1: u1 a2', 'u3: u3 a4 a5']],
  ['a prompt comes in', (held) => [...held, message('u5')], ['u1: u1 a2', 'u3: u3 a4', 'u5: u5']],
  ['older messages come in', (held) => [message('a0'), ...held], ['a0: a0', 'u1: u1 a2', 'u3: u3 a4']],
  ['a prompt is taken back', (held) => held.filter(({ id }) => id !== 'u3'), ['u1: u1 a2 a4']],
  ['the last reply is taken back', (held) => held.slice(0, 3), ['u1: u1 a2', 'u3: u3']],
  ['the list itself grows', (held) => (held.push(message('a5')), held), ['u1: u1 a2', 'u3: u3 a4 a5']],
])('a chat already grouped: %s', (_, change, expected) => {
  const held = list('u1 a2 u3 a4');
  groupTurns(held);
  expect(seen(change(held))).toEqual(expected);
});

test('while the last reply streams or older messages come in, the other turns stay the same objects', () => {
  const held = list('u1 a2 u3 a4');
  const [first, second] = groupTurns(held);
  expect(groupTurns([message('a0'), ...held])[1]).toBe(first);
  const [sameFirst, newSecond] = groupTurns([...held.slice(0, 3), message('a4')]);
  expect(sameFirst).toBe(first);
  expect(newSecond).not.toBe(second);
});
