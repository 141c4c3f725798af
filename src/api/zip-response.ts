import { z } from 'zod';

/** An archive to download. The document tells its bytes as text. */
export const zipResponse = (description: string) => ({
  description,
  content: { 'application/zip': { schema: z.string().meta({ format: 'binary' }) } },
});
