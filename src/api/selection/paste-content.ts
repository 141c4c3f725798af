import { z } from 'zod';

import { fieldVoSchema } from '@/core/fields/field-record';

/** The properties of every request that pastes. */
export const pasteContent = {
  content: z.union([z.string(), z.array(z.array(z.unknown()))]).meta({
    description: 'Content to paste',
    example: 'John\tDoe\tjohn.doe@example.com',
  }),
  header: z.array(fieldVoSchema).optional().meta({ description: 'Table header for paste operation', example: [] }),
};
