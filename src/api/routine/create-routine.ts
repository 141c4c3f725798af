import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { type IRoutineVo, routineVoSchema } from './routine';
import { routineConfigSchema } from './routine-config';

export const CREATE_ROUTINE = '/base/{baseId}/routine';

export const createRoutineRoSchema = z.object({ name: z.string().min(1), config: routineConfigSchema.optional() });
export type ICreateRoutineRo = z.input<typeof createRoutineRoSchema>;

export const CreateRoutineRoute = registerRoute({
  method: 'post',
  path: CREATE_ROUTINE,
  summary: 'Create routine',
  description:
    'Create a routine in draft status. Provisions a dedicated bot user (system user, base collaborator) and, when a config is supplied, the first immutable config snapshot.',
  request: { params: z.object({ baseId: z.string() }), body: jsonBody(createRoutineRoSchema) },
  responses: { 201: jsonResponse('Created', routineVoSchema) },
  tags: ['routine'],
});

export const createRoutine = async (baseId: string, body: ICreateRoutineRo) =>
  apiClient.post<IRoutineVo>(urlBuilder(CREATE_ROUTINE, { baseId }), body);
