import type { Token } from 'markdown-it';

/** Plain data, so that two readings of a growing text can be compared. */
export interface MarkdownNode {
  /** "paragraph", "strong", "text" and so on. */
  type: string;
  content: string;
  attrs: Record<string, string>;
  /** A paragraph or a list without space below: in a list without blank lines, and at the end of a quote. */
  tight: boolean;
  children: MarkdownNode[];
}

export const textOf = (nodes: MarkdownNode[]): string =>
  nodes.map(({ content, children }) => content + textOf(children)).join('');

/** What a line of a text says before and behind one of its nodes. */
export function lineAround(node: MarkdownNode, text: MarkdownNode[]): [string, string] {
  // No text of the parser contains this character.
  const cut = (nodes: MarkdownNode[]): string =>
    nodes.map((one) => (one === node ? '\0' : one.content + cut(one.children))).join('');
  const [before, after = ''] = cut(text).split('\0');
  return [before.split('\n').at(-1)!, after.split('\n')[0]];
}

/**
 * How much work it is to draw a node, where that is not 1. A list item has a mark and a box for its content. A picture takes
 * a frame, a connection and much memory.
 */
const OWN_SIZES: Record<string, number | undefined> = { text: 0, list_item: 3, image: 50 };

/** How much work it is to draw these nodes. Texts count for nothing, because the paragraph or the cell around them counts. */
export const sizeOf = (nodes: MarkdownNode[]): number =>
  nodes.reduce((size, { type, children }) => size + (OWN_SIZES[type] ?? 1) + sizeOf(children), 0);

/**
 * Lists and quotes within each other are drawn down to this level. What stands deeper is drawn as a part of this level, since
 * nobody could see the difference.
 */
const MAX_LEVEL = 20;
const AROUND_WORDS = /^(?:bullet_list|ordered_list|list_item|blockquote|strong|em|s)_/;
const isTooDeep = ({ type, level }: Token) => level >= MAX_LEVEL && AROUND_WORDS.test(type);

const NO_ATTRS = {};

const isBreak = (token?: Token) => token?.type === 'softbreak' || token?.type === 'hardbreak';

function toNode(token: Token): MarkdownNode {
  const type = token.nesting ? token.type.slice(0, -'_open'.length) : token.type;
  const node = {
    type: type === 'heading' ? `heading${token.tag.slice(1)}` : type,
    content: token.content,
    attrs: token.attrs ? Object.fromEntries(token.attrs) : NO_ATTRS,
    tight: token.hidden,
    children: [],
  };
  if (isBreak(token)) return { ...node, type: 'text', content: '\n' };
  // Agents break lines in table cells this way, as Markdown has no other.
  return type === 'text' ? { ...node, content: token.content.replace(/<br\s*\/?> */gi, '\n') } : node;
}

/** `readWords` gives what stands in a paragraph, a heading or a cell. */
export function toTree(tokens: Token[], readWords: (text: string) => MarkdownNode[] = () => []): MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const open = [root];
  for (const token of tokens) {
    if (isTooDeep(token)) continue;
    const siblings = open[open.length - 1];
    if (token.nesting < 0) {
      const last = siblings.at(-1);
      if (last && token.type === 'blockquote_close') last.tight = true;
      if (last && token.type === 'list_item_close') last.tight = siblings[0].tight;
      open.pop();
    } else if (token.type === 'inline') {
      siblings.push(...readWords(token.content));
    } else {
      const node = toNode(token);
      siblings.push(node);
      if (token.nesting > 0) open.push(node.children);
    }
  }
  return root;
}

/**
 * The system lays out a text as a whole, so a long one is cut: behind so many pieces (words in bold, links, line breaks) at
 * the next line break, and behind twice as many in any case.
 */
const MAX_PIECES = 500;

/** An image is a box, and a box can't stand within a text: the text ends before it and goes on after it. */
export function toWords(tokens: Token[]): MarkdownNode[] {
  const runs: Token[][] = [[]];
  const open: Token[] = [];
  tokens.forEach((token, index) => {
    if (isTooDeep(token)) return;
    if (token.type === 'image') {
      const link = open.find(({ type }) => type === 'link_open');
      if (link) token.attrSet('href', link.attrGet('href') ?? '');
      runs.push([token], [...open]);
      return;
    }
    if (isBreak(token) && (tokens[index - 1]?.type === 'image' || tokens[index + 1]?.type === 'image')) return;
    const { length } = runs[runs.length - 1];
    if (length >= MAX_PIECES && (isBreak(token) || length >= 2 * MAX_PIECES)) runs.push([...open]);
    if (length >= MAX_PIECES && isBreak(token)) return;
    // Behind a picture the line begins with a word, and not with the blank before it.
    if (token.type === 'text' && !runs[runs.length - 1].some(({ content }) => content))
      token.content = token.content.trimStart();
    runs[runs.length - 1].push(token);
    if (token.nesting > 0) open.push(token);
    if (token.nesting < 0) open.pop();
  });
  return runs
    .filter((run) => run.some(({ type, content }) => type === 'image' || content.trim()))
    .map((run) =>
      run[0].type === 'image'
        ? toNode(run[0])
        : { type: 'textgroup', content: '', attrs: NO_ATTRS, tight: false, children: toTree(run) },
    );
}
