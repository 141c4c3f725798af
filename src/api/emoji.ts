import { z } from 'zod';

/** An icon. Digits pass, since they are parts of emoji such as 1️⃣. */
export const emojiSchema = z.string().regex(/^[\p{Extended_Pictographic}\p{Emoji_Component}]+$/u, 'Invalid emoji');
