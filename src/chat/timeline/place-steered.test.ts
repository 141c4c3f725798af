import { reply, text, userMessage } from '@/chat-core/demo/demo-part';
import type { ChatPart } from '@/chat-core/messages/chat-message';

import { placeSteered } from './place-steered';

const steered = (id: string) => userMessage(id, text(`Wish ${id}`), { type: 'data-steered', data: {} });
const shownIn = (value: string): ChatPart => ({
  type: 'data-conversation-input',
  data: { mode: 'steer', text: value },
});

const prompt = userMessage('0', text('Go'));
const running = reply({ id: 'r' }, shownIn('Wish 1'), text('Gone'));
const messages = [prompt, steered('1'), steered('2'), running];

test('while a reply runs, what was said into it shows only where the agent has read it', () => {
  expect(placeSteered(messages, true)).toEqual([prompt, running]);
});

test('what the agent did not read before its reply ended stands at the end of that reply', () => {
  const ended = { ...running, parts: [...running.parts, shownIn('Wish 2')] };
  expect(placeSteered(messages, false)).toEqual([prompt, ended]);
  // The next reply changes nothing in the one before.
  const metadata = { generation: { status: 'succeeded' as const } };
  const next = [userMessage('3', text('And now?')), reply({ id: 'r2' })];
  expect(placeSteered([...messages.slice(0, -1), { ...running, metadata }, ...next], true)).toEqual([
    prompt,
    { ...ended, metadata },
    ...next,
  ]);
});
