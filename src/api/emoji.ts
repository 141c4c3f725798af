import { z } from 'zod';

/** Digits are allowed, because some emojis are made with them, such as 1️⃣. */
const EMOJI = /^[\p{Extended_Pictographic}\p{Emoji_Component}]+$/u;

// The flag is given as metadata, since the API document would otherwise show it within the pattern.
export const emojiSchema = z.string().regex(EMOJI, 'Invalid emoji').meta({ pattern: EMOJI.source, example: '🚀' });
