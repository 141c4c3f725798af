import { z } from 'zod';

import { AI_FIELD_GENERATION_RESOURCE } from '../../admin/space/scheduling-limits';
import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const GET_SPACE_SCHEDULING_LIMITS = '/space/{spaceId}/scheduling-limits';

export const spaceSchedulingResourceLimitVoSchema = z.object({
  limit: z.number().int().nullable().meta({ description: "The space's own" }),
  effectiveLimit: z.number().int(),
  defaultLimit: z.number().int(),
  maxLimit: z.number().int(),
});

/** Of all limits, a space sees only one. */
export const spaceSchedulingLimitsVoSchema = z.object({
  [AI_FIELD_GENERATION_RESOURCE]: spaceSchedulingResourceLimitVoSchema,
});
export type ISpaceSchedulingLimitsVo = z.infer<typeof spaceSchedulingLimitsVoSchema>;

export const GetSpaceSchedulingLimitsRoute = registerRoute({
  method: 'get',
  path: GET_SPACE_SCHEDULING_LIMITS,
  description: 'Get the space concurrency limits with their defaults and maxima',
  request: { params: spaceParamsSchema },
  responses: {
    200: jsonResponse('Get the space concurrency limits with their defaults and maxima', spaceSchedulingLimitsVoSchema),
  },
  tags: ['space'],
});

export const getSpaceSchedulingLimits = async (spaceId: string) =>
  apiClient.get<ISpaceSchedulingLimitsVo>(urlBuilder(GET_SPACE_SCHEDULING_LIMITS, { spaceId }));
