import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineConfigSchema } from './routine-config';
import { routineParamsSchema } from './routine-params';

export const UPDATE_ROUTINE = '/base/{baseId}/routine/{routineId}';

export const updateRoutineRoSchema = z.object({
  name: z.string().min(1).optional(),
  config: routineConfigSchema.optional(),
});
export type IUpdateRoutineRo = z.input<typeof updateRoutineRoSchema>;

export const UpdateRoutineRoute = registerRoute({
  method: 'put',
  path: UPDATE_ROUTINE,
  summary: 'Update routine',
  description:
    'Renaming only touches the routine row (and the bot user name). A changed config inserts a new immutable snapshot and swaps the current pointer; saving an identical config inserts nothing.',
  request: { params: routineParamsSchema, body: jsonBody(updateRoutineRoSchema) },
  responses: { 200: jsonResponse('Updated', routineVoSchema) },
  tags: ['routine'],
});

/** The configuration in the request replaces the stored one as a whole. */
export const updateRoutine = async (baseId: string, routineId: string, body: IUpdateRoutineRo) =>
  apiClient.put<IRoutineVo>(urlBuilder(UPDATE_ROUTINE, { baseId, routineId }), body);
