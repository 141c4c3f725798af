import { admitFiles, MAX_FILE_BYTES } from './use-picked-files';

const MB = 1024 * 1024;
const files = (...sizes: (number | undefined)[]) =>
  sizes.map((size, index) => ({ uri: `file:///${index}`, name: `${index}`, mimeType: 'text/plain', size }));

test.each([
  ['twelve at once', files(...Array<number>(12).fill(1)), 0, 10, 'tooMany'],
  ['two beside nine', files(1, 1), 9, 1, 'tooMany'],
  ['as many as fit', files(1), 9, 1, undefined],
  ['a large one and a small one', files(6 * MB, MB), 0, 1, 'tooLarge'],
  ['the largest, and one of unknown size', files(MAX_FILE_BYTES, undefined), 0, 2, undefined],
])('how many files are taken: %s', (_, candidates, held, count, refusal) => {
  const admitted = admitFiles(candidates, held);
  expect([admitted.files.length, admitted.refusal]).toEqual([count, refusal]);
});
