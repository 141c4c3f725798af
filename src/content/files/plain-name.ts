import { visibleText } from '@/shell/visible-text';

/**
 * A name that somebody else gave to a file, as it is shown and saved: nothing in it turns the direction of what follows, and
 * no blanks push its end out of sight. Either way a program would read as a PDF.
 */
export const plainName = (name: string) =>
  visibleText(name)
    .replace(/[\s\u2800]+/g, ' ')
    .trim();
