import { z } from 'zod';

/** Digits pass, since they are parts of emoji such as 1️⃣. */
const EMOJI = /^[\p{Extended_Pictographic}\p{Emoji_Component}]+$/u;

// The API document would show the flag as a part of the pattern.
export const emojiSchema = z.string().regex(EMOJI, 'Invalid emoji').meta({ pattern: EMOJI.source, example: '🚀' });
