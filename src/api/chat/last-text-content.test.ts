import { getLastTextContent } from './last-text-content';

const text = (value?: string) => ({ type: 'text', text: value });

test.each([
  ['the later of two texts', [text('one'), { type: 'tool-Bash' }, text('two')], 'two'],
  ['the text before other parts', [text('one'), { type: 'reasoning', text: 'hm' }], 'one'],
  ['a text part that has no text yet', [text('one'), text()], 'one'],
  ['no parts', [], ''],
])('getLastTextContent: %s', (_, parts, expected) => {
  expect(getLastTextContent(parts)).toBe(expected);
});
