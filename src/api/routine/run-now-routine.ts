import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineParamsSchema } from './routine-params';

export const RUN_NOW_ROUTINE = '/base/{baseId}/routine/{routineId}/run-now';

export enum RoutineRunNowOutcome {
  Run = 'run',
  /** The routine has not run. It waits for the next event, and runs then. */
  Listen = 'listen',
}

export const runNowRoutineVoSchema = z.discriminatedUnion('outcome', [
  z.object({ outcome: z.literal(RoutineRunNowOutcome.Run), runId: z.string() }),
  z.object({ outcome: z.literal(RoutineRunNowOutcome.Listen) }),
]);
export type IRunNowRoutineVo = z.infer<typeof runNowRoutineVoSchema>;

export const RunNowRoutineRoute = registerRoute({
  method: 'post',
  path: RUN_NOW_ROUTINE,
  summary: 'Run routine now',
  description:
    'Manually trigger one run. A connector-event routine that is not active listens for its next event instead and runs on it once (the connector event status endpoint reports the window); an active one already receives its events and is refused. Fails when another run of the routine is still in flight or the space is out of credits.',
  request: { params: routineParamsSchema },
  responses: { 201: jsonResponse('The created run, or that the routine is now listening', runNowRoutineVoSchema) },
  tags: ['routine'],
});

export const runNowRoutine = async (baseId: string, routineId: string) =>
  apiClient.post<IRunNowRoutineVo>(urlBuilder(RUN_NOW_ROUTINE, { baseId, routineId }));
