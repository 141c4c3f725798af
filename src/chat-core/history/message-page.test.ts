import { takeNewestPage } from './message-page';
import type { ChatUIMessage } from '../messages/chat-message';

/** "u1" was listed by the server, "u1+" was taken by it since the page was asked for, "u1?" is only here; "a2!" runs. */
function read(word: string): ChatUIMessage {
  const id = word.replace(/\W/g, '');
  const isUser = id.startsWith('u');
  return {
    id,
    role: isUser ? 'user' : 'assistant',
    parts: [],
    ...(!word.includes('?') && { createdAt: 't' }),
    ...(!/[?+]/.test(word) && { createdBy: 'usr1' }),
    ...(!isUser && { metadata: { generation: { status: word.includes('!') ? 'running' : 'succeeded' } } }),
  };
}

const list = (words: string) => words.split(' ').filter(Boolean).map(read);

test.each([
  ['a page that joins on keeps the older messages', 'u1 a2 u3 a4', 'u3 a4 u5 a6', true, 'u1 a2 u3 a4 u5 a6'],
  ['a gap before the page lets go of what lies behind it', 'u1 a2 u3 a4', 'u9 a10', true, 'u9 a10'],
  ['a message that is still on its way stays', 'u1 a2 u3?', 'u9 a10', true, 'u9 a10 u3'],
  ['before a message that was just sent, more may have been said elsewhere', 'u1 a2 u3?', 'u3 a4', true, 'u3 a4'],
  ['a message whose reply is listed lies behind the page', 'u1? a2!', 'u3 a2 u5 a6', true, 'u3 a2 u5 a6'],
  ['a reply that broke off stays until the server lists it', 'u1 a2 u3? a4!', 'a2 u3', true, 'u1 a2 u3 a4'],
  ['a turn that began after the page was asked for stays', 'u1 a2 u3+ a4+', 'u1 a2', false, 'u1 a2 u3 a4'],
  ['a message that is gone since does not come back', 'u1', 'u1 a2+', false, 'u1'],
  ['a reply that was never read to its end is behind a gap, too', 'u1 a2! u3 a4', 'u3 a4', true, 'u3 a4'],
  ['an order that makes no sense is not built upon', 'a2 u1 a4 u3', 'u3 a4', true, 'u3 a4'],
  ['a reply that was asked for again elsewhere goes', 'u1 a2 u3 a4', 'u3 a5', true, 'u1 a2 u3 a5'],
  ['a chat that was cleared elsewhere is empty', 'u1 a2', '', false, ''],
])('%s', (_, held, fresh, hasMore, expected) => {
  const isNews = (id: string) => `${held} ${fresh}`.includes(`${id}+`);
  const messages = takeNewestPage(list(held), list(fresh), hasMore, isNews);
  expect(messages.map(({ id }) => id).join(' ')).toBe(expected);
});
