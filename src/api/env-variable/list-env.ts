import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { EnvVariableScope, envVariableScopeSchema, envVariableVoSchema, type IEnvVariableVo } from './env-variable';

export const LIST_ENV = '/env-variable';

export const listEnvVariableRoSchema = z.discriminatedUnion('scope', [
  z.object({
    scope: z.literal(EnvVariableScope.User),
    scopeId: z.string().optional().meta({ description: 'The caller when left out' }),
  }),
  z.object({ scope: z.literal(EnvVariableScope.App), scopeId: z.string() }),
  z.object({ scope: z.literal(EnvVariableScope.Automation), scopeId: z.string() }),
]);
export type IListEnvVariableRo = z.infer<typeof listEnvVariableRoSchema>;

export const ListEnvRoute = registerRoute({
  method: 'get',
  path: LIST_ENV,
  summary: 'List env variables',
  description: 'List env variables by scope. scopeId is required for app and automation scope; omit for user scope.',
  request: { query: z.object({ scope: envVariableScopeSchema, scopeId: z.string().optional() }) },
  responses: { 200: jsonResponse('OK', z.array(envVariableVoSchema)) },
  tags: ['env-variable'],
});

export const listEnv = async (params: IListEnvVariableRo) => apiClient.get<IEnvVariableVo[]>(LIST_ENV, { params });
