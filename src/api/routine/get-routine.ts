import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineParamsSchema } from './routine-params';

export const GET_ROUTINE = '/base/{baseId}/routine/{routineId}';

export const GetRoutineRoute = registerRoute({
  method: 'get',
  path: GET_ROUTINE,
  summary: 'Get routine',
  request: { params: routineParamsSchema },
  responses: { 200: jsonResponse('The routine with its current config', routineVoSchema) },
  tags: ['routine'],
});

export const getRoutine = async (baseId: string, routineId: string) =>
  apiClient.get<IRoutineVo>(urlBuilder(GET_ROUTINE, { baseId, routineId }));
