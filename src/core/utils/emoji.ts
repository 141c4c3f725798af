/** Digits are allowed, because some emojis are made with them, such as 1️⃣. */
export const EMOJI = /^[\p{Extended_Pictographic}\p{Emoji_Component}]+$/u;

/** A family whose members each have their own skin colour takes 19. */
const MAX_LENGTH = 20;

/**
 * The icon that somebody gave to a project or a table, if it is an emoji. The server takes any text for one, such as an order
 * to the agent, or a text so long that it can't be drawn.
 */
export const emojiOf = (icon?: string | null): string | undefined =>
  icon && icon.length <= MAX_LENGTH && EMOJI.test(icon) ? icon : undefined;
