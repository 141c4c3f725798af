import type { TFunction } from 'i18next';

import { buildScrapeIndex, searchScrapeTypes, searchWords } from './search-scrape-types';

const category = (id: string, ...names: string[]) => ({
  id,
  label: id,
  endpoints: names.map((name) => ({ endpoint: name, name, source: 'Acme' })),
});
const translate = ((_: string, { defaultValue }: { defaultValue: string }) => defaultValue) as unknown as TFunction;
const index = buildScrapeIndex(
  [category('linkedin', 'Posts', 'Company page'), category('youtube', 'Posts', 'Full text', 'Video transcript')],
  translate,
);

test.each([
  ['words of platform and kind are looked for together', 'linkedin posts', ['linkedin posts']],
  ['when none has them all, any of them counts', 'zebra transcript', ['youtube videos', 'youtube transcript']],
  ['a kind that nobody knows leads to the platform', 'full text', ['youtube undefined']],
  ['signs are no commands', '!linkedin ^"posts"', ['linkedin posts']],
  ['signs alone are no words', '! |', []],
])('%s', (_, query, expected) => {
  const words = searchWords(query);
  const found = words.length ? searchScrapeTypes(index, words) : [];
  expect(found.map((match) => `${match.category.id} ${match.type}`)).toEqual(expected);
});
