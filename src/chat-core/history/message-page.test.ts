import { putSteeredFirst, takeNewestPage } from './message-page';
import type { ChatUIMessage } from '../messages/chat-message';

/** "u1" was listed by the server, "u1?" is only here, "h1" was added by the host; "a2!" runs, and "a2x" failed. */
function read(word: string): ChatUIMessage {
  const id = word.replace(/[?!x]/g, '');
  const isUser = id.startsWith('u');
  return {
    id,
    role: isUser ? 'user' : 'assistant',
    parts: word.includes('x') ? [{ type: 'data-error', data: {} as never }] : [],
    ...(!/[?!]/.test(word) && { origin: id.startsWith('h') ? 'host' : 'listed' }),
    ...(!isUser && { metadata: { generation: { status: STATUS[word.at(-1)!] ?? 'succeeded' } } }),
  };
}

const STATUS: Record<string, 'running' | 'failed'> = { '!': 'running', x: 'failed' };

const list = (words: string) => words.split(' ').filter(Boolean).map(read);

test.each([
  ['a page that joins on keeps the older messages', 'u1 a2 u3 a4', 'u3 a4 u5 a6', true, 'u1 a2 u3 a4 u5 a6'],
  ['a gap before the page lets go of what lies behind it', 'u1 a2 u3 a4', 'u9 a10', true, 'u9 a10'],
  ['a message that is still on its way stays', 'u1 a2 u3?', 'u9 a10', true, 'u9 a10 u3'],
  ['before a message that was just sent, more may have been said elsewhere', 'u1 a2 u3?', 'u3 a4', true, 'u3 a4'],
  ['a message whose reply is listed lies behind the page', 'u1? a2!', 'u3 a2 u5 a6', true, 'u3 a2 u5 a6'],
  ['a reply that broke off stays until the server lists it', 'u1 a2 u3? a4!', 'a2 u3', true, 'u1 a2 u3 a4'],
  [
    'a turn that failed stays beside the next one until the server lists them',
    'u1? a2! u3? a4!',
    '',
    false,
    'u1 a2 u3 a4',
  ],
  ['a turn that the server has yet to list stays', 'u1 a2 u3? a4?', 'u1 a2', false, 'u1 a2 u3 a4'],
  ['a failed turn goes once the chat has gone on', 'u1 a2 u3? a4?x', 'u1 a2 u5 a6', false, 'u1 a2 u5 a6'],
  ['a failed reply stays behind its prompt', 'u1 a2 u3? a4?x', 'u1 a2 u3', false, 'u1 a2 u3 a4'],
  ['what the host has added stays where it was', 'h0 u1 a2 h3 u4?', 'u1 a2 u5 a6!', false, 'h0 u1 a2 h3 u5 u4 a6'],
  ['a reply that was never read to its end is behind a gap, too', 'u1 a2! u3 a4', 'u3 a4', true, 'u3 a4'],
  ['an order that makes no sense is not built upon', 'a2 u1 a4 u3', 'u3 a4', true, 'u3 a4'],
  ['a reply that was asked for again elsewhere goes', 'u1 a2 u3 a4', 'u3 a5', true, 'u1 a2 u3 a5'],
  ['a chat that was cleared elsewhere is empty', 'u1 a2', '', false, ''],
])('%s', (_, held, fresh, hasMore, expected) => {
  const messages = takeNewestPage(list(held), list(fresh), hasMore);
  expect(messages.map(({ id }) => id).join(' ')).toBe(expected);
});

test.each([
  ['u1 a2 s3 s4', false, 'u1 s3 s4 a2'],
  ['u1 s3 a2', false, 'u1 s3 a2'],
  // The reply that they were said into lies before the page.
  ['s3 s4 u5 a6', true, 'u5 a6'],
  ['s3 a4 u5', true, 's3 a4 u5'],
])('what was said into a reply stands before it: %s', (listed, hasMore, expected) => {
  const page = listed.split(' ').map((id): ChatUIMessage => {
    const isSteered = id.startsWith('s');
    return {
      ...read(id),
      role: /^a/.test(id) ? 'assistant' : 'user',
      parts: isSteered ? [{ type: 'data-steered', data: {} }] : [],
    };
  });
  expect(
    putSteeredFirst(page, hasMore)
      .map(({ id }) => id)
      .join(' '),
  ).toBe(expected);
});
