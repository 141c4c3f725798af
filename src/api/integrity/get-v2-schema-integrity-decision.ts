import { z } from 'zod';

import { apiClient } from '../api-client';
import { baseParamsSchema } from '../base/base-params';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_V2_SCHEMA_INTEGRITY_DECISION = '/v2/integrity/base/{baseId}/decision';

export const v2SchemaIntegrityDecisionVoSchema = z.object({
  feature: z.literal('schemaIntegrity'),
  useV2: z.boolean(),
  reason: z.string(),
});
export type IV2SchemaIntegrityDecisionVo = z.infer<typeof v2SchemaIntegrityDecisionVoSchema>;

export const V2SchemaIntegrityDecisionRoute = registerRoute({
  method: 'get',
  path: GET_V2_SCHEMA_INTEGRITY_DECISION,
  description: 'Resolve whether the current project should use the v2 schema integrity flow',
  request: { params: baseParamsSchema },
  responses: {
    200: jsonResponse(
      'Resolve whether the current project should use the v2 schema integrity flow',
      v2SchemaIntegrityDecisionVoSchema,
    ),
  },
  tags: ['integrity'],
});

export const getV2SchemaIntegrityDecision = async (baseId: string) =>
  apiClient.get<IV2SchemaIntegrityDecisionVo>(urlBuilder(GET_V2_SCHEMA_INTEGRITY_DECISION, { baseId }));
