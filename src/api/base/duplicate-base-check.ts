import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';
import { crossSpaceBaseAffectedFieldSchema } from './cross-space-affected-field';

export const DUPLICATE_BASE_CHECK = '/base/{baseId}/duplicate-check';

export const duplicateBaseCheckVoSchema = z.object({
  affectedFields: z
    .array(crossSpaceBaseAffectedFieldSchema)
    .meta({ description: 'The fields that the copy would convert, table by table' }),
});
export type IDuplicateBaseCheckVo = z.infer<typeof duplicateBaseCheckVoSchema>;

export const DuplicateBaseCheckRoute = registerRoute({
  method: 'get',
  path: DUPLICATE_BASE_CHECK,
  title: 'Check project duplication requirements',
  summary: 'Check cross-space affected fields for project duplicate',
  description: 'List the link, lookup and rollup fields that a copy into another space would convert.',
  request: { params: baseParamsSchema, query: z.object({ destSpaceId: z.string() }) },
  responses: { 200: jsonResponse('What the copy would convert', duplicateBaseCheckVoSchema) },
  tags: ['base'],
});

export const duplicateBaseCheck = async (baseId: string, destSpaceId: string) =>
  apiClient.get<IDuplicateBaseCheckVo>(urlBuilder(DUPLICATE_BASE_CHECK, { baseId }), { params: { destSpaceId } });
