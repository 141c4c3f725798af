import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';
import { routineRunVoSchema } from './routine-run';
import { routineRunFactSchema } from './routine-run-fact';

export const GET_ROUTINE_RUN = '/base/{baseId}/routine/{routineId}/run/{runId}';

export const routineRunDetailVoSchema = routineRunVoSchema.extend({
  fact: routineRunFactSchema
    .nullable()
    .meta({ description: 'What started the run; null for a run recorded before runs kept it' }),
  lastAssistantText: z.string().nullable().meta({
    description:
      "The last text part of this run's assistant reply; null while the run is in flight or when it produced no text",
  }),
});
export type IRoutineRunDetailVo = z.infer<typeof routineRunDetailVoSchema>;

export const GetRoutineRunRoute = registerRoute({
  method: 'get',
  path: GET_ROUTINE_RUN,
  summary: 'Get a single run of a routine',
  request: { params: routineParamsSchema.extend({ runId: z.string() }) },
  responses: { 200: jsonResponse('The run', routineRunDetailVoSchema) },
  tags: ['routine'],
});

export const getRoutineRun = async (baseId: string, routineId: string, runId: string) =>
  apiClient.get<IRoutineRunDetailVo>(urlBuilder(GET_ROUTINE_RUN, { baseId, routineId, runId }));
