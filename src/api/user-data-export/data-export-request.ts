import { z } from 'zod';

export const userDataExportRequestVoSchema = z.object({
  queued: z.boolean(),
  emails: z.array(z.string()).meta({ description: 'Where the download link is sent' }),
  spaceCount: z.number(),
});
export type IUserDataExportRequestVo = z.infer<typeof userDataExportRequestVoSchema>;
