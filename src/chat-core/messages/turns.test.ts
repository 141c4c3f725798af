import type { ChatUIMessage } from './chat-message';
import { groupTurns } from './turns';

const message = (id: string) => ({ id, role: id[0] === 'u' ? 'user' : 'assistant', parts: [] }) as ChatUIMessage;

test('a prompt opens a turn, and so does a reply that has none', () => {
  const turns = groupTurns(['a0', 'u1', 'u2', 'a3', 'a4'].map(message));
  expect(turns.map(({ key, messages }) => [key, messages.length])).toEqual([
    ['a0', 1],
    ['u1', 1],
    ['u2', 3],
  ]);
});
