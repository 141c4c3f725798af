import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseTableParamsSchema } from './table-params';

export const TABLE_SEARCH_INDEX_POLICY = '/base/{baseId}/table/{tableId}/index/policy';

export const tableSearchIndexScopeSchema = z.enum(['all_fields', 'selected_fields']);

const fields = z.array(z.string()).meta({ description: 'The ids of the fields' });

export const tableSearchIndexPolicyRoSchema = z.object({
  searchScope: tableSearchIndexScopeSchema,
  fields: fields.default([]),
});
export type ITableSearchIndexPolicyRo = z.input<typeof tableSearchIndexPolicyRoSchema>;

export const tableSearchIndexPolicyVoSchema = z.object({
  version: z.literal(1),
  searchScope: tableSearchIndexScopeSchema,
  fields,
});
export type ITableSearchIndexPolicyVo = z.infer<typeof tableSearchIndexPolicyVoSchema>;

export const GetTableSearchIndexPolicyRoute = registerRoute({
  method: 'get',
  path: TABLE_SEARCH_INDEX_POLICY,
  summary: 'Get table search index policy',
  description: "Retrieve which fields take part in the table's search index.",
  request: { params: baseTableParamsSchema },
  responses: { 200: jsonResponse('Returns the policy.', tableSearchIndexPolicyVoSchema) },
  tags: ['table'],
});

export const getTableSearchIndexPolicy = async (baseId: string, tableId: string) =>
  apiClient.get<ITableSearchIndexPolicyVo>(urlBuilder(TABLE_SEARCH_INDEX_POLICY, { baseId, tableId }));

export const UpdateTableSearchIndexPolicyRoute = registerRoute({
  method: 'put',
  path: TABLE_SEARCH_INDEX_POLICY,
  summary: 'Update table search index policy',
  description:
    'Choose all eligible fields ("all_fields") or the listed ones ("selected_fields") for the version-1 trigram search index, named with the prefix idx_trgm. While the search index is active, applying a policy rebuilds it. Under "selected_fields", fields created later are not indexed until the policy lists them.',
  request: { params: baseTableParamsSchema, body: jsonBody(tableSearchIndexPolicyRoSchema) },
  responses: { 200: jsonResponse('Returns the policy as stored.', tableSearchIndexPolicyVoSchema) },
  tags: ['table'],
});

export const updateTableSearchIndexPolicy = async (baseId: string, tableId: string, body: ITableSearchIndexPolicyRo) =>
  apiClient.put<ITableSearchIndexPolicyVo>(urlBuilder(TABLE_SEARCH_INDEX_POLICY, { baseId, tableId }), body);
