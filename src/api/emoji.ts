import { z } from 'zod';

import { EMOJI } from '@/core/utils/emoji';

// The flag is given as metadata, since the API document would otherwise show it within the pattern.
export const emojiSchema = z.string().regex(EMOJI, 'Invalid emoji').meta({ pattern: EMOJI.source, example: '🚀' });
