import { reply, userMessage } from '@/chat-core/demo/demo-part';

import { followPrompt } from './prompt-anchor';

const [first, answer, second] = [userMessage('u1'), reply({ id: 'a1' }), userMessage('u2')];

const idle = { baseline: 'u1' };

test.each([
  ['a chat that opens idle', {}, [first, answer], false, { baseline: 'u1' }],
  ['a chat that opens without prompts', {}, [answer], false, { baseline: '' }],
  ['a chat that opens while its prompt waits', {}, [first, answer, second], true, { anchored: 'u2' }],
  ['a chat that opens while its reply streams', {}, [first, answer], true, { baseline: 'u1' }],
  ['a new prompt', idle, [first, answer, second], true, { baseline: 'u1', anchored: 'u2' }],
  ['a prompt with its reply', idle, [first, second, answer], true, { baseline: 'u1', anchored: 'u2' }],
  [
    'the first prompt of a chat that began with a reply',
    { baseline: '' },
    [answer, first],
    true,
    { baseline: '', anchored: 'u1' },
  ],
])('%s', (_name, anchor, messages, busy, expected) => {
  expect(followPrompt(anchor, messages, busy)).toEqual(expected);
});

test('the view does not move when the last prompt is sent again, and neither when its reply arrives', () => {
  expect(followPrompt(idle, [first], true)).toBe(idle);
  const anchored = { ...idle, anchored: 'u2' };
  expect(followPrompt(anchored, [first, answer, second], true)).toBe(anchored);
  expect(followPrompt(anchored, [first, answer, second, answer], true)).toBe(anchored);
});

test('when a refused prompt is sent again, it moves to the top again', () => {
  const refused = followPrompt({ ...idle, anchored: 'u2' }, [first, answer], false);
  expect(refused).toEqual(idle);
  expect(followPrompt(refused, [first, answer, second], true)).toEqual({ ...idle, anchored: 'u2' });
});
