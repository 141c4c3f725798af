import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { envVariableVoSchema, type IEnvVariableVo } from './env-variable';
import { envVariableValueSchema } from './env-variable-value';

export const UPDATE_ENV = '/env-variable/{id}';

export const updateEnvVariableRoSchema = z.object({
  value: envVariableValueSchema.optional(),
  description: z.string().max(500).nullish().meta({ description: 'Null clears it' }),
});
export type IUpdateEnvVariableRo = z.infer<typeof updateEnvVariableRoSchema>;

export const UpdateEnvRoute = registerRoute({
  method: 'patch',
  path: UPDATE_ENV,
  summary: 'Update env variable',
  description: 'Partial update of value / description by id.',
  request: { params: z.object({ id: z.string() }), body: jsonBody(updateEnvVariableRoSchema) },
  responses: { 200: jsonResponse('Updated', envVariableVoSchema) },
  tags: ['env-variable'],
});

export const updateEnv = async (id: string, body: IUpdateEnvVariableRo) =>
  apiClient.patch<IEnvVariableVo>(urlBuilder(UPDATE_ENV, { id }), body);
