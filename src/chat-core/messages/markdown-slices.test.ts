import { splitMarkdownSlices } from './markdown-slices';

// A slash in place of a line break keeps the cases on one line.
test.each([
  ['nothing but blank lines', '/ //', []],
  ['paragraphs, however far apart', 'a//b////c', ['a', 'b', 'c']],
  ['code with blank lines', '```ts/a//b/```//c', ['```ts/a//b/```', 'c']],
  ['code that is still being written', 'a//~~~/b//c', ['a', '~~~/b//c']],
  ['code that shows code', '````/```/a//b/```//c/````//d', ['````/```/a//b/```//c/````', 'd']],
  ['code that shows the other fence', '```/~~~/a//b/```//c', ['```/~~~/a//b/```', 'c']],
  ['code that shows the start of a block', '```/```js//a/```//b', ['```/```js//a/```', 'b']],
  ['code within a line, then a block of it', '```a```//```/b//c/```//d', ['```a```', '```/b//c/```', 'd']],
  [
    'code that begins a list item',
    '1. ```/   a//   b/   ```//```/- ```//c/```',
    ['1. ```/   a//   b/   ```', '```/- ```//c/```'],
  ],
  ['a list with space between its items', '1. a//2) b///3. c//d', ['1. a//2) b//3. c', 'd']],
  ['what belongs to a list item', '- a//  b//\tc// d', ['- a//  b//\tc', ' d']],
  ['a number that begins a sentence', '1. a//2.5 b', ['1. a', '2.5 b']],
  ['a table in two pieces', '|a|/|-|//|b|//c', ['|a|/|-|//|b|', 'c']],
])('%s', (_, text, expected) => {
  const slices = splitMarkdownSlices(text.replaceAll('/', '\n'));
  expect(slices.map((slice) => slice.text.replaceAll('\n', '/'))).toEqual(expected);
  expect(slices.map(({ key }) => key)).toEqual(expected.map((__, index) => String(index)));
});
