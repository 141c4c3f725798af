import { z } from 'zod';

export const googleSheetCredentialsShape = {
  integrationId: z.string().optional().meta({
    description:
      'Id of a connected Google Sheets user integration; its access token is resolved (and refreshed) server-side and never leaves the server for API calls.',
  }),
  accessToken: z.string().min(1).optional().meta({
    description:
      'Raw Google OAuth access token with the drive.file scope (never persisted by the server). Ignored when integrationId is provided.',
  }),
};

/** Something that could be imported only in part, or not at all. */
export const importGoogleSheetIssueSchema = z.object({
  code: z.enum(['valuesDropped', 'sheetSkipped', 'columnsTruncated']),
  sheetName: z.string(),
  fieldName: z.string().optional(),
  count: z.number().optional(),
  reason: z.string().optional(),
});
export type IImportGoogleSheetIssue = z.infer<typeof importGoogleSheetIssueSchema>;
