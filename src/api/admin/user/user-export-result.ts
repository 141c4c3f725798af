import { z } from 'zod';

/** What becomes of the data of a user when the change also asked for their export. */
export const adminUserExportResultSchema = z.object({
  queued: z.boolean(),
  emails: z.array(z.string()),
  spaceCount: z.number(),
});
