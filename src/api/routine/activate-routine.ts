import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineParamsSchema } from './routine-params';

export const ACTIVATE_ROUTINE = '/base/{baseId}/routine/{routineId}/activate';

export const ActivateRoutineRoute = registerRoute({
  method: 'post',
  path: ACTIVATE_ROUTINE,
  summary: 'Activate routine',
  description: 'Moves a draft/paused/ended routine to active. Requires a saved config snapshot.',
  request: { params: routineParamsSchema },
  responses: { 200: jsonResponse('Activated', routineVoSchema) },
  tags: ['routine'],
});

export const activateRoutine = async (baseId: string, routineId: string) =>
  apiClient.post<IRoutineVo>(urlBuilder(ACTIVATE_ROUTINE, { baseId, routineId }));
