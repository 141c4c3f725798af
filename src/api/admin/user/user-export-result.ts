import { z } from 'zod';

/** The state of the export, when a change of a user also asked to export the user's data. */
export const adminUserExportResultSchema = z.object({
  queued: z.boolean(),
  emails: z.array(z.string()),
  spaceCount: z.number(),
});
