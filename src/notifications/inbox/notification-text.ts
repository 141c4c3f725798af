import { shorten } from '@/shell/shorten';

const ENTITIES: Record<string, string> = {
  '&amp;': '&',
  '&lt;': '<',
  '&gt;': '>',
  '&quot;': '"',
  '&#39;': "'",
  '&apos;': "'",
  '&nbsp;': ' ',
};

/** The text of a message without its markup. Characters that only look like markup after decoding stay in the text. */
export const notificationText = (message: string): string =>
  shorten(
    message
      .replace(/<[^<>]+>/g, '')
      .replace(/&(?:amp|lt|gt|quot|#39|apos|nbsp);/g, (entity) => ENTITIES[entity])
      .replace(/\s+/g, ' ')
      .trim(),
  );
