import { z } from 'zod';

import { airtableCredentialsShape, importAirtableIssueSchema, requireAirtableCredentials } from './airtable';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const IMPORT_AIRTABLE_ANALYZE = '/base/import-airtable/analyze';

export const importAirtableAnalyzeRoSchema = z
  .object({
    ...airtableCredentialsShape,
    airtableBaseId: z.string().optional().meta({
      description:
        'When omitted the accessible Airtable bases are listed; when provided the base schema summary is returned.',
    }),
  })
  .superRefine(requireAirtableCredentials)
  .meta({ example: { integrationId: 'intXXXXXXX' } });
export type IImportAirtableAnalyzeRo = z.infer<typeof importAirtableAnalyzeRoSchema>;

export const importAirtableAnalyzeVoSchema = z.object({
  bases: z.array(z.object({ id: z.string(), name: z.string(), permissionLevel: z.string() })).optional(),
  base: z
    .object({
      id: z.string(),
      tables: z.array(
        z.object({
          id: z.string(),
          name: z.string(),
          fieldCount: z.number(),
          viewCount: z.number(),
          description: z.string().optional(),
          fields: z.array(z.object({ name: z.string(), type: z.string(), description: z.string().optional() })),
        }),
      ),
      issues: z.array(importAirtableIssueSchema),
    })
    .optional(),
});
export type IImportAirtableAnalyzeVo = z.infer<typeof importAirtableAnalyzeVoSchema>;

export const ImportAirtableAnalyzeRoute = registerRoute({
  method: 'post',
  path: IMPORT_AIRTABLE_ANALYZE,
  title: 'Analyze Airtable import source',
  summary: 'analyze an Airtable import source',
  description: 'List accessible Airtable bases or summarize one base schema before import',
  request: { body: jsonBody(importAirtableAnalyzeRoSchema) },
  responses: {
    200: jsonResponse(
      'Returns accessible bases or the schema summary of the requested base.',
      importAirtableAnalyzeVoSchema,
    ),
  },
  tags: ['base'],
});

export const importAirtableAnalyze = async (body: IImportAirtableAnalyzeRo) =>
  apiClient.post<IImportAirtableAnalyzeVo>(IMPORT_AIRTABLE_ANALYZE, body);
