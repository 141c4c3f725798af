import type { MarkdownIt } from 'markdown-it';

import { CJK_PREFIX } from '@/api/chat/markers/parse-inline-markers';

/**
 * Where bold words end in a colon or a bracket, Markdown waits for a blank behind them. Some scripts put none there, and
 * "**서울(Seoul)**은" would keep its asterisks.
 */
export function markdownUnspacedBold(parser: MarkdownIt) {
  parser.inline.State = class extends parser.inline.State {
    override scanDelims(start: number, canSplitWord: boolean) {
      const marks = super.scanDelims(start, canSplitWord);
      // A single asterisk may be meant as an asterisk.
      if (!canSplitWord || marks.length < 2) return marks;
      const before = this.src.charAt(start - 1);
      const after = this.src.charAt(start + marks.length);
      return {
        ...marks,
        can_open: marks.can_open || (CJK_PREFIX.test(before) && after.trim() !== ''),
        can_close: marks.can_close || (CJK_PREFIX.test(after) && before.trim() !== ''),
      };
    }
  };
}
