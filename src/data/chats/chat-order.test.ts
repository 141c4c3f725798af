import { placeChat, sortByChatState, sortChats } from './chat-order';
import type { HomeChat } from './home-chat';

const chat = (id: string, more: Partial<HomeChat>) => ({ id, createdTime: '2026-01-01', ...more }) as HomeChat;
const ids = (chats: HomeChat[]) => chats.map(({ id }) => id).join('');

test('chats that were never moved come first, with the latest activity at the top', () => {
  const chats = [
    chat('A', { order: 2, lastModifiedTime: '2026-03-01' }),
    chat('B', { order: 1 }),
    chat('C', {}),
    chat('D', { lastModifiedTime: '2026-02-01' }),
  ];
  expect(ids(sortChats(chats))).toBe('DCBA');
});

test('a chat that was moved keeps its place, even when other chats change', () => {
  const placed = placeChat([chat('A', { order: 7 }), chat('B', {}), chat('C', { order: 3 })], 'C', 'A', 'after');
  const later = placed.map((one) => (one.id === 'B' ? { ...one, lastModifiedTime: '2027-01-01' } : one));
  expect(ids(sortChats(later))).toBe('ACB');
});

test('chats that wait for the user, have failed or are unread come first', () => {
  const chats = [
    chat('A', { state: 'completed', unread: true }),
    chat('B', { state: 'waiting_input' }),
    chat('C', { state: 'running' }),
    chat('D', { state: 'failed' }),
  ];
  expect(ids(sortByChatState(chats))).toBe('BDAC');
});
