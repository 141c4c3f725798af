import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { integrityIssueSchema } from './integrity-issue';

export const CHECK_BASE_INTEGRITY = '/integrity/base/{baseId}/link-check';

/** The link fields of a table that are broken. */
export const linkFieldCheckItemSchema = z.object({
  baseId: z.string().optional().meta({ description: 'Given for a link field that crosses bases' }),
  baseName: z.string().optional(),
  tableId: z.string().optional(),
  tableName: z.string().optional(),
  issues: z.array(integrityIssueSchema),
});
export type ILinkFieldCheckItem = z.infer<typeof linkFieldCheckItemSchema>;

export const integrityCheckVoSchema = z.object({
  hasIssues: z.boolean(),
  linkFieldIssues: z.array(linkFieldCheckItemSchema),
});
export type IIntegrityCheckVo = z.infer<typeof integrityCheckVoSchema>;

export const IntegrityCheckRoute = registerRoute({
  method: 'get',
  path: CHECK_BASE_INTEGRITY,
  title: 'Get integrityproject link check',
  description: 'Check integrity of link fields in a project',
  request: { params: baseParamsSchema, query: z.object({ tableId: z.string() }) },
  responses: { 200: jsonResponse('Check integrity of link fields in a project', integrityCheckVoSchema) },
  tags: ['integrity'],
});

export const checkBaseIntegrity = async (baseId: string, tableId: string) =>
  apiClient.get<IIntegrityCheckVo>(urlBuilder(CHECK_BASE_INTEGRITY, { baseId }), { params: { tableId } });
