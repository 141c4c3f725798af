import MarkdownIt from 'markdown-it';

import { sandboxFilePath } from '@/chat-core/files/sandbox-file-path';
import { onAccountGone } from '@/shell/session/account-data';

import { markdownOpenEnd } from './markdown-open-end';
import { markdownPerf } from './markdown-perf';
import { markdownTaskLists } from './markdown-task-lists';
import { type MarkdownNode, toTree, toWords } from './markdown-tree';
import { markdownUnspacedBold } from './markdown-unspaced-bold';

interface MarkdownEnv {
  /** The text is still being written and may end anywhere. */
  growing?: boolean;
  /** Addresses that the text declares apart from its links. */
  references?: object;
}

// Most of the work is in the words. They are read apart, paragraph by paragraph, and only when they are new.
const blockParser = new MarkdownIt().use(markdownTaskLists).use(markdownOpenEnd);
blockParser.core.ruler.disable(['inline', 'text_join']);
const wordParser = new MarkdownIt({ typographer: true, linkify: true }).use(markdownUnspacedBold);

// The name of an image stays as it is written. Read as Markdown, images within images would each read the others again.
const readInline = wordParser.inline.parse.bind(wordParser.inline);
wordParser.inline.parse = (text, md, env, tokens) => {
  if (!env.inline) readInline(text, md, { ...env, inline: true }, tokens);
};

// No link stands in so many brackets, but to look for one at each level takes its time.
Object.assign(wordParser.options, { maxNesting: 20 });

const { linkify } = wordParser;
const findLinks = linkify.match.bind(linkify);
const findFirstLink = linkify.matchAtStart.bind(linkify);

/** Chinese and Japanese put no blank behind an address, but a "，" or "。" of their own. */
const endAddresses = (text: string) => text.replace(/[、。〈-】〔-〟！-／：-＠［-｀｛-･…]/g, ' ');

linkify.matchAtStart = (text) => findFirstLink(endAddresses(text));
// "report.md" names a file, though .md is also a country's domain.
linkify.match = (text) =>
  (findLinks(endAddresses(text)) ?? []).filter((link) => link.schema || !/^[^/]+\.(md|py|rs|sh)$/i.test(link.text));

// The parser takes no link to a file, but the agent links to those of its workspace, and they can be opened.
const isSafeLink = wordParser.validateLink;
wordParser.validateLink = (url) => isSafeLink(url) || sandboxFilePath(url) !== undefined;

/** The web addresses that a text names. */
export const addressesIn = (text: string): string[] =>
  (linkify.match(text) ?? []).map(({ url }) => url).filter((url) => /^https?:/i.test(url));

const HTTP = 'http://';

/** A host in the letters that a network knows, as links have it. The phone's engine leaves "пример.рф" as it is. */
export const asciiHost = (host: string): string => wordParser.normalizeLink(HTTP + host).slice(HTTP.length);

const MAX_KNOWN = 2000;
const known = new Map<string, MarkdownNode[]>();
onAccountGone(() => known.clear());

function readWords(text: string, { references }: MarkdownEnv): MarkdownNode[] {
  const remembered = !references && known.get(text);
  if (remembered) return remembered;
  const words = toWords(wordParser.parseInline(text, { references })[0].children!);
  if (references) return words;
  if (known.size >= MAX_KNOWN) known.clear();
  known.set(text, words);
  return words;
}

export function parseMarkdown(text: string, growing: boolean): MarkdownNode[] {
  const start = performance.now();
  const env: MarkdownEnv = { growing };
  const tree = toTree(blockParser.parse(text, env), (words) => readWords(words, env));
  markdownPerf.recordParse(performance.now() - start);
  return tree;
}
