import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { routineVoSchema } from './routine';

export const GET_ROUTINE_LIST = '/base/{baseId}/routine';

export const routineListVoSchema = z.array(routineVoSchema);
export type IRoutineListVo = z.input<typeof routineListVoSchema>;

export const GetRoutineListRoute = registerRoute({
  method: 'get',
  path: GET_ROUTINE_LIST,
  summary: 'List routines of a base',
  request: { params: z.object({ baseId: z.string() }) },
  responses: { 200: jsonResponse('All non-deleted routines of the base', routineListVoSchema) },
  tags: ['routine'],
});

export const getRoutineList = async (baseId: string) =>
  apiClient.get<IRoutineListVo>(urlBuilder(GET_ROUTINE_LIST, { baseId }));
