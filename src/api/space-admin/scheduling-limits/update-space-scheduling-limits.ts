import { z } from 'zod';

import { type ISpaceSchedulingLimitsVo, spaceSchedulingLimitsVoSchema } from './get-space-scheduling-limits';
import {
  AI_FIELD_GENERATION_RESOURCE,
  schedulingResourceLimitSchema,
  SPACE_SCHEDULING_POLICIES,
} from '../../admin/space/scheduling-limits';
import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';
import { spaceParamsSchema } from '../../space/space-params';
import { urlBuilder } from '../../url';

export const UPDATE_SPACE_SCHEDULING_LIMITS = '/space/{spaceId}/scheduling-limits';

export const updateSpaceSchedulingLimitsRoSchema = z.strictObject({
  [AI_FIELD_GENERATION_RESOURCE]: schedulingResourceLimitSchema(
    SPACE_SCHEDULING_POLICIES[AI_FIELD_GENERATION_RESOURCE].maxLimit,
  ).nullish(),
});
export type IUpdateSpaceSchedulingLimitsRo = z.input<typeof updateSpaceSchedulingLimitsRoSchema>;

export const UpdateSpaceSchedulingLimitsRoute = registerRoute({
  method: 'patch',
  path: UPDATE_SPACE_SCHEDULING_LIMITS,
  description: 'Update the space concurrency limits (bounded by the instance-configured maxima)',
  request: { params: spaceParamsSchema, body: jsonBody(updateSpaceSchedulingLimitsRoSchema) },
  responses: {
    200: jsonResponse(
      'Update the space concurrency limits (bounded by the instance-configured maxima)',
      spaceSchedulingLimitsVoSchema,
    ),
  },
  tags: ['space'],
});

export const updateSpaceSchedulingLimits = async (spaceId: string, body: IUpdateSpaceSchedulingLimitsRo) =>
  apiClient.patch<ISpaceSchedulingLimitsVo>(urlBuilder(UPDATE_SPACE_SCHEDULING_LIMITS, { spaceId }), body);
