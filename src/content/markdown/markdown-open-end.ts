import type { MarkdownIt, StateCore } from 'markdown-it';

import { closeOpenMarks } from './close-open-marks';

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
    const leaf = state.tokens[index];
    if (leaf?.type === 'fence') leaf.content = leaf.content.replace(/\n[`~]{1,2}$/, '');
    if (leaf?.type !== 'inline') return;
    leaf.content = closeOpenMarks(leaf.content);
    const [opening, , closing] = state.tokens.slice(index - 1);
    if (opening.type === 'heading_open' && /[-=]/.test(opening.markup)) {
      opening.type = 'paragraph_open';
      closing.type = 'paragraph_close';
    }
  });
}
