import { z } from 'zod';

export const airtableCredentialsShape = {
  integrationId: z.string().optional().meta({
    description:
      'Id of a connected Airtable user integration; its access token is resolved (and refreshed) server-side and never leaves the server.',
  }),
  accessToken: z.string().min(1).optional().meta({
    description:
      'Airtable personal access token for direct API usage (never persisted by the server). Ignored when integrationId is provided.',
  }),
};

interface IAirtableCredentials {
  integrationId?: string;
  accessToken?: string;
}

export function requireAirtableCredentials(
  { integrationId, accessToken }: IAirtableCredentials,
  context: z.RefinementCtx,
) {
  if (integrationId || accessToken) return;
  const message = 'Either integrationId or accessToken is required';
  context.addIssue({ code: 'custom', path: ['integrationId'], message });
}

/** Something that could be imported only in part, or not at all. */
export const importAirtableIssueSchema = z.object({
  code: z.enum(['fieldDegraded', 'fieldSkipped', 'viewSkipped', 'valuesDropped', 'viewConfigDegraded']),
  tableName: z.string(),
  fieldName: z.string().optional(),
  viewName: z.string().optional(),
  fromType: z.string().optional(),
  toType: z.string().optional(),
  count: z.number().optional(),
  reason: z.string().optional(),
});
export type IImportAirtableIssue = z.infer<typeof importAirtableIssueSchema>;
