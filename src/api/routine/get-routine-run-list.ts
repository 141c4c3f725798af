import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';
import { routineRunFilterSchema, routineRunVoSchema } from './routine-run';
import { RoutineRunStatus } from './routine-run-status';

export const GET_ROUTINE_RUN_LIST = '/base/{baseId}/routine/{routineId}/run';

export const getRoutineRunListQuerySchema = routineRunFilterSchema.extend({
  status: z.enum(RoutineRunStatus).optional(),
  take: z.coerce.number().int().min(1).max(100).optional(),
  cursor: z.string().optional().meta({ description: 'Keyset cursor from the previous page; omit for the first page' }),
});
export type IGetRoutineRunListQuery = z.infer<typeof getRoutineRunListQuerySchema>;

export const routineRunListVoSchema = z.object({
  runs: z.array(routineRunVoSchema),
  nextCursor: z
    .string()
    .nullable()
    .meta({ description: 'Pass back as `cursor` for the next page; null when exhausted' }),
});
export type IRoutineRunListVo = z.infer<typeof routineRunListVoSchema>;

export const GetRoutineRunListRoute = registerRoute({
  method: 'get',
  path: GET_ROUTINE_RUN_LIST,
  summary: 'List runs of a routine',
  description: 'Run history, newest first.',
  request: { params: routineParamsSchema, query: getRoutineRunListQuerySchema },
  responses: { 200: jsonResponse('A page of runs', routineRunListVoSchema) },
  tags: ['routine'],
});

export const getRoutineRunList = async (baseId: string, routineId: string, query?: IGetRoutineRunListQuery) =>
  apiClient.get<IRoutineRunListVo>(urlBuilder(GET_ROUTINE_RUN_LIST, { baseId, routineId }), { params: query });
