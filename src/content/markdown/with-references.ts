import type { MarkdownSlice } from '@/chat-core/messages/markdown-slices';

/** "[1]: https://a.example" is the address of links that say "[1]". Behind other words it is a part of their paragraph. */
const REFERENCES = /^ {0,3}(\[[^\s[\]][^[\]]*\]):\s*<?(https?:\/\/[^\s<>]+).*\n?/gimy;
const LABEL = /\[[^[\]]+\]/g;
/**
 * How many letters may be added in all. Otherwise a small text would become huge if each of its paragraphs referred to one
 * long address.
 */
const MAX_ADDED = 500_000;

function findReferences(slices: MarkdownSlice[]): Map<string, string> {
  // This runs for every word of a growing reply, which mostly has no references. So the quick look for "]:" comes first.
  const found = slices.flatMap(({ text }) => (text.includes(']:') ? [...text.matchAll(REFERENCES)] : []));
  return new Map(found.map(([, label, url]) => [label.toLowerCase(), `${label}: <${url}>\n`]));
}

/** Puts the addresses that a slice refers to before it: they stand apart, mostly at the end of the text. */
export function withReferences(slices: MarkdownSlice[]): MarkdownSlice[] {
  const references = findReferences(slices);
  if (!references.size) return slices;
  let room = MAX_ADDED;
  return slices.map(({ key, text }) => {
    const labels = [...new Set(text.toLowerCase().match(LABEL))];
    const used = labels.map((label) => references.get(label) ?? '').join('');
    room -= used.length;
    return { key, text: used && room >= 0 ? `${used}\n${text}` : text };
  });
}
