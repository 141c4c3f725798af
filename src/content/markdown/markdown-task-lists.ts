import type { MarkdownIt } from 'markdown-it';

export const TASK_ATTR = 'data-task';

const CHECKBOX = /^\[([ xX])\]\s+/;

/** Takes the "[x]" off the start of a list item and notes it on the item. */
export function markdownTaskLists(parser: MarkdownIt) {
  parser.core.ruler.after('block', 'orvane_task_lists', ({ tokens }) => {
    tokens.forEach((item, index) => {
      if (item.type !== 'list_item_open' || tokens[index + 1].type !== 'paragraph_open') return;
      const text = tokens[index + 2];
      const [box, mark] = CHECKBOX.exec(text.content) ?? [];
      if (!box) return;
      text.content = text.content.slice(box.length);
      item.attrSet(TASK_ATTR, mark === ' ' ? 'unchecked' : 'checked');
    });
  });
}
