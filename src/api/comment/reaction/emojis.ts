export const EmojiSymbol = {
  ok_hand: '👌',
  thumbsup: '👍',
  thumbsdown: '👎',
  smile: '😄',
  heart: '❤️',
  joy: '😂',
  eyes: '👀',
  rocket: '🚀',
  tada: '🎉',
} as const;

const ORDER = ['ok_hand', 'thumbsup', 'thumbsdown', 'smile', 'heart', 'tada', 'eyes', 'rocket', 'joy'] as const;

/** The emojis that can be given as a reaction. */
export const SUPPORT_EMOJIS = ORDER.map((key) => EmojiSymbol[key]);

const codePointsOf = (emoji: string) => Array.from(emoji, (symbol) => symbol.codePointAt(0)!.toString(16)).join('-');

/** The same emojis in the form that emoji pickers need. They come in one skin tone only. */
export const Emojis = ORDER.map((key) => {
  const value = EmojiSymbol[key];
  const unified = codePointsOf(value);
  return { key, value, unified, unifiedWithoutSkinTone: unified };
});
