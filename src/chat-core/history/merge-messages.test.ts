import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';

import { deduplicateMessageSnapshots, mergeRefreshedMessages, toChatUIMessages } from './merge-messages';
import type { ChatUIMessage } from '../messages/chat-message';

const text = { type: 'text', text: 'a' };
const copy = (id: string, source: string, status = 'running', parts: object[] = [text]) =>
  ({ id, role: 'assistant', parts, metadata: { generation: { status } }, createdBy: source }) as ChatUIMessage;
const list = (source: string, ids: string) => ids.split(' ').flatMap((id) => (id ? [copy(id, source)] : []));
const seen = (messages: ChatUIMessage[]) => messages.map(({ id, createdBy }) => `${id}:${createdBy}`).join(' ');

test.each([
  ['none', null],
  ['of no known form', [null, 'a', {}, { type: 'text' }, { type: 'reasoning', text: 5 }]],
])('a stored message whose parts are %s still shows who wrote it and when', (_, parts) => {
  const stored = { id: 'a1', chatId: 'cht1', role: 'assistant', parts, createdTime: 't', createdBy: 'usr1' };
  expect(toChatUIMessages([stored as unknown as IStoredChatMessage])).toEqual([
    { id: 'a1', role: 'assistant', parts: [], createdAt: 't', feedback: null, createdBy: 'usr1' },
  ]);
});

test('repeated copies leave the last one, and a list without any is handed back as it is', () => {
  const once = list('held', 'a b');
  expect(deduplicateMessageSnapshots(once)).toBe(once);
  expect(seen(deduplicateMessageSnapshots([...once, copy('a', 'new')]))).toBe('b:held a:new');
});

test.each([
  ['what only this device holds stays in its place', 'x a b y z', 'a b c', 'x:held a:new b:new y:held z:held c:new'],
  ['the server decides on the order', 'a x b', 'b a', 'b:new a:new x:held'],
  ['lists that share nothing are joined', 'x', 'a b', 'x:held a:new b:new'],
  ['an empty page takes nothing away', 'x', '', 'x:held'],
  ['an empty list takes the page', '', 'a b', 'a:new b:new'],
])('merge: %s', (_, held, fresh, expected) => {
  expect(seen(mergeRefreshedMessages(list('held', held), list('new', fresh)))).toBe(expected);
});

test.each([
  ['finished here, still running there', copy('a', 'held', 'succeeded'), copy('a', 'new'), 'a:held'],
  ['streamed here, empty there', copy('a', 'held'), copy('a', 'new', 'running', []), 'a:held'],
  ['finished on both sides', copy('a', 'held', 'succeeded'), copy('a', 'new', 'succeeded'), 'a:new'],
  ['streamed further there', copy('a', 'held'), copy('a', 'new', 'running', [text, text]), 'a:new'],
])('merge of one reply: %s', (_, held, fresh, expected) => {
  expect(seen(mergeRefreshedMessages([held], [fresh]))).toBe(expected);
});
