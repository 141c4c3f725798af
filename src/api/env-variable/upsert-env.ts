import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { envVariableVoSchema, type IEnvVariableVo } from './env-variable';
import { envVariableKeySchema } from './env-variable-key';
import { envVariableValueSchema } from './env-variable-value';
import { listEnvVariableRoSchema } from './list-env';

export const UPSERT_ENV = '/env-variable';

export const upsertEnvVariableRoSchema = listEnvVariableRoSchema.and(
  z.object({ key: envVariableKeySchema, value: envVariableValueSchema, description: z.string().nullish() }),
);
export type IUpsertEnvVariableRo = z.infer<typeof upsertEnvVariableRoSchema>;

export const UpsertEnvRoute = registerRoute({
  method: 'post',
  path: UPSERT_ENV,
  summary: 'Upsert env variable',
  description: 'Create or update env variable by scope + key. scopeId is required for app and automation scope.',
  request: { body: jsonBody(upsertEnvVariableRoSchema) },
  responses: { 201: jsonResponse('Created or updated', envVariableVoSchema) },
  tags: ['env-variable'],
});

export const upsertEnv = async (body: IUpsertEnvVariableRo) => apiClient.post<IEnvVariableVo>(UPSERT_ENV, body);
