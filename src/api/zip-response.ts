import { z } from 'zod';

/** The answer with a ZIP archive. The API document describes its bytes as text. */
export const zipResponse = (description: string) => ({
  description,
  content: { 'application/zip': { schema: z.string().meta({ format: 'binary' }) } },
});
