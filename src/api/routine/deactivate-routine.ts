import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineParamsSchema } from './routine-params';

export const DEACTIVATE_ROUTINE = '/base/{baseId}/routine/{routineId}/deactivate';

export const DeactivateRoutineRoute = registerRoute({
  method: 'post',
  path: DEACTIVATE_ROUTINE,
  summary: 'Pause routine',
  description: 'Moves an active routine to paused; config is kept, no further planned runs.',
  request: { params: routineParamsSchema },
  responses: { 200: jsonResponse('Paused', routineVoSchema) },
  tags: ['routine'],
});

export const deactivateRoutine = async (baseId: string, routineId: string) =>
  apiClient.post<IRoutineVo>(urlBuilder(DEACTIVATE_ROUTINE, { baseId, routineId }));
