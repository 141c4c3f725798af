import { z } from 'zod';

import { apiClient } from '../../../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../../../route';
import { tableQueryOpsTaskVoSchema } from '../task';
import { fieldIdsSchema } from './field-ids';
import { searchProviderSchema } from './search-provider';

export const EXECUTE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATH =
  '/admin/observability/table-query-ops/search-access-paths/execute';

export const tableQueryOpsSearchAccessPathExecuteRoSchema = z
  .strictObject({
    tableId: z.string().trim().min(1),
    mode: z.enum(['create', 'rebuild', 'drop']).default('create'),
    candidateKey: z.string().trim().min(1).optional(),
    semantics: z.literal('substring').default('substring'),
    provider: searchProviderSchema.optional(),
    fieldIds: fieldIdsSchema,
    searchProbe: z.string().optional(),
    validationMode: z.enum(['plan', 'real_ddl']).default('real_ddl'),
    execute: z.boolean().default(false),
    allowLargeTableRewrite: z.boolean().default(false),
    requestId: z
      .uuid()
      .optional()
      .meta({ description: 'Reuse for retries; use a new ID for a newly reviewed operation' }),
  })
  .superRefine(({ mode, execute, candidateKey, provider, searchProbe, validationMode }, { addIssue }) => {
    if (mode === 'drop' || !execute) return;
    const refuse = (name: string, message: string) =>
      addIssue({ code: 'custom', path: [name], message: `${name} ${message} when execute=true` });
    const needed = { candidateKey, provider, searchProbe: searchProbe?.trim() };
    for (const [name, value] of Object.entries(needed)) if (!value) refuse(name, 'is required');
    if (validationMode !== 'real_ddl') refuse('validationMode', 'must be real_ddl');
  });
export type ITableQueryOpsSearchAccessPathExecuteRo = z.input<typeof tableQueryOpsSearchAccessPathExecuteRoSchema>;

export const tableQueryOpsSearchAccessPathExecuteVoSchema = z.object({
  dryRun: z.boolean(),
  action: z.enum(['dry_run', 'queued', 'failed']),
  result: z.unknown().optional(),
  task: tableQueryOpsTaskVoSchema.optional(),
  error: z.string().optional(),
});
export type ITableQueryOpsSearchAccessPathExecuteVo = z.infer<typeof tableQueryOpsSearchAccessPathExecuteVoSchema>;

export const executeTableQueryOpsSearchAccessPathRoute = registerRoute({
  method: 'post',
  path: EXECUTE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATH,
  description: 'Dry-run, create, or rebuild a generated text substring search access path',
  request: { body: jsonBody(tableQueryOpsSearchAccessPathExecuteRoSchema) },
  responses: { 200: jsonResponse('Successful response', tableQueryOpsSearchAccessPathExecuteVoSchema) },
  tags: ['admin', 'observability'],
});

export const executeTableQueryOpsSearchAccessPath = async (body: ITableQueryOpsSearchAccessPathExecuteRo) =>
  apiClient.post<ITableQueryOpsSearchAccessPathExecuteVo>(EXECUTE_TABLE_QUERY_OPS_SEARCH_ACCESS_PATH, body);
