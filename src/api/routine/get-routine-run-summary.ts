import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';
import { type IRoutineRunFilter, routineRunFilterSchema } from './routine-run';
import { RoutineRunStatus } from './routine-run-status';

export const GET_ROUTINE_RUN_SUMMARY = '/base/{baseId}/routine/{routineId}/run/summary';

export const routineRunSummaryVoSchema = z.object({
  totalCount: z.number(),
  statusStats: z.record(z.enum(RoutineRunStatus), z.number()),
  avgSpent: z.number().meta({ description: 'Mean execution time in ms over runs that executed' }),
});
export type IRoutineRunSummaryVo = z.infer<typeof routineRunSummaryVoSchema>;

export const GetRoutineRunSummaryRoute = registerRoute({
  method: 'get',
  path: GET_ROUTINE_RUN_SUMMARY,
  description: 'Run counts per status and the mean execution time, under the same filters as the run list',
  request: { params: routineParamsSchema, query: routineRunFilterSchema },
  responses: { 200: jsonResponse('Run summary', routineRunSummaryVoSchema) },
  tags: ['routine'],
});

export const getRoutineRunSummary = async (baseId: string, routineId: string, query?: IRoutineRunFilter) =>
  apiClient.get<IRoutineRunSummaryVo>(urlBuilder(GET_ROUTINE_RUN_SUMMARY, { baseId, routineId }), { params: query });
