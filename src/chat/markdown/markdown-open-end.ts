import type { MarkdownIt, StateCore } from 'markdown-it';

const UNFINISHED_CHECKBOX = /^\[[ xX]?\]?$/;
const UNFINISHED_IMAGE = /!\[[^\]\n]*(\]\([^)]*)?$/;
const UNFINISHED_LINK = /\[([^\s\]][^\]\n]+)(\](\([^)]*)?)?$/;

/** Closes the bold words, the code and the link that a text ends in, and leaves out a mark that has only begun. */
export function closeOpenMarks(text: string): string {
  const open: string[] = [];
  let end = text.length;
  for (const { 0: mark, index } of text.matchAll(/`+|\*{1,2}|~~/g)) {
    const after = index + mark.length;
    if (open.at(-1) === mark) open.pop();
    else if (open.at(-1)?.startsWith('`')) continue;
    else if (after === text.length) end = index;
    else if (/\S/.test(text[after]) && !/\w/.test(text[index - 1] ?? '')) open.push(mark);
  }
  const whole = text.slice(0, end);
  const marks = open.reverse().join('');
  if (marks.includes('`')) return whole + marks;
  return (
    whole.replace(UNFINISHED_CHECKBOX, '').replace(UNFINISHED_IMAGE, '').replace(UNFINISHED_LINK, '[$1]()') + marks
  );
}

const TABLE_HEAD = /(?:^|\n)(\| [^\n]*)(\n[|: -]*)?$/;

const lastLeaf = ({ tokens }: StateCore) => tokens.findLastIndex(({ nesting, content }) => nesting === 0 && content);

/** Until the line below its head is whole, a table would show as text full of bars. */
function completeTableHead(state: StateCore) {
  const { type, level, content } = state.tokens[lastLeaf(state)] ?? {};
  const [, head, rule = ''] = (type === 'inline' && level === 1 && TABLE_HEAD.exec(content)) || [];
  if (!head) return;
  const columns = head.replace(/\|\s*$/, '').split(/(?<!\\)\|/).length - 1;
  const text = state.src.trimEnd();
  state.tokens = [];
  state.md.block.parse(
    `${text.slice(0, text.length - rule.length)}\n${'|-'.repeat(columns)}|`,
    state.md,
    state.env,
    state.tokens,
  );
}

/**
 * Reads the end of a text that is still being written as it will be read when it is whole. Otherwise asterisks and
 * addresses show for a moment and vanish again, and a paragraph turns into a heading until the list below it has words.
 */
export function markdownOpenEnd(parser: MarkdownIt) {
  parser.core.ruler.after('block', 'orvane_open_end', (state) => {
    if (!state.env.growing) return;
    completeTableHead(state);
    const index = lastLeaf(state);
    const [opening, leaf, closing] = state.tokens.slice(index - 1, index + 2);
    if (leaf?.type !== 'inline') return;
    leaf.content = closeOpenMarks(leaf.content);
    if (opening.type === 'heading_open' && /[-=]/.test(opening.markup)) {
      opening.type = 'paragraph_open';
      closing.type = 'paragraph_close';
    }
  });
}
