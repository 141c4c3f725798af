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

const NO_ATTRS = {};

function toNode(token: Token): MarkdownNode {
  const type = token.nesting ? token.type.slice(0, -'_open'.length) : token.type;
  return {
    type: type === 'heading' ? `heading${token.tag.slice(1)}` : type,
    content: token.content,
    attrs: token.attrs ? Object.fromEntries(token.attrs) : NO_ATTRS,
    tight: token.hidden,
    children: [],
  };
}

/** `readWords` gives what stands in a paragraph, a heading or a cell. */
export function toTree(tokens: Token[], readWords: (text: string) => MarkdownNode[] = () => []): MarkdownNode[] {
  const root: MarkdownNode[] = [];
  const open = [root];
  for (const token of tokens) {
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

const isBreak = (token?: Token) => token?.type === 'softbreak' || token?.type === 'hardbreak';

/** An image is a box, and a box can't stand within a text: the text ends before it and goes on after it. */
export function toWords(tokens: Token[]): MarkdownNode[] {
  const runs: Token[][] = [[]];
  const open: Token[] = [];
  tokens.forEach((token, index) => {
    if (token.type === 'image') {
      const link = open.find(({ type }) => type === 'link_open');
      if (link) token.attrSet('href', link.attrGet('href') ?? '');
      runs.push([token], [...open]);
      return;
    }
    if (isBreak(token) && (tokens[index - 1]?.type === 'image' || tokens[index + 1]?.type === 'image')) return;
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
