import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const GET_V2_ROLLOUT_EVENTS = '/admin/v2-rollout/jobs/{jobId}/events';

export const v2RolloutEventLevelSchema = z.enum(['info', 'warn', 'error']);

export const v2RolloutEventVoSchema = z.object({
  id: z.string(),
  jobId: z.string(),
  seq: z.number(),
  type: z.string(),
  level: v2RolloutEventLevelSchema,
  spaceId: z.string().nullish(),
  baseId: z.string().nullish(),
  tableId: z.string().nullish(),
  fieldId: z.string().nullish(),
  ruleId: z.string().nullish(),
  payload: z.unknown().optional(),
  createdTime: z.string(),
});

export const getV2RolloutEventsRoSchema = z.object({
  afterSeq: z.coerce.number<number>().int().min(0).optional(),
  take: z.coerce.number<number>().int().min(1).max(500).default(200),
});
export type IGetV2RolloutEventsRo = z.input<typeof getV2RolloutEventsRoSchema>;

export const v2RolloutEventsVoSchema = z.object({ data: z.array(v2RolloutEventVoSchema) });
export type IV2RolloutEventsVo = z.infer<typeof v2RolloutEventsVoSchema>;

export const getV2RolloutEventsRoute = registerRoute({
  method: 'get',
  path: GET_V2_ROLLOUT_EVENTS,
  description: 'Get the events of a v2 rollout job',
  request: { params: z.object({ jobId: z.string() }), query: getV2RolloutEventsRoSchema },
  responses: { 200: jsonResponse('Get the events of a v2 rollout job', v2RolloutEventsVoSchema) },
  tags: ['admin'],
});

export const getV2RolloutEvents = async (jobId: string, query?: IGetV2RolloutEventsRo) =>
  apiClient.get<IV2RolloutEventsVo>(urlBuilder(GET_V2_ROLLOUT_EVENTS, { jobId }), { params: query });
