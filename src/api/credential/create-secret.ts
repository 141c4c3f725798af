import { z } from 'zod';

import { apiClient } from '../api-client';
import { envVariableKeySchema } from '../env-variable/env-variable-key';
import { envVariableValueSchema } from '../env-variable/env-variable-value';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { credentialGrantVoSchema } from './credential-grant';
import { grantToSchema } from './credential-resource';
import { secretVoSchema } from './secret';

export const CREATE_SECRET = '/credential/secret';

export const createSecretRoSchema = z.object({
  key: envVariableKeySchema,
  value: envVariableValueSchema,
  description: z.string().max(500).nullish(),
  onConflict: z
    .enum(['error', 'rotate'])
    .optional()
    .meta({ description: 'When the caller holds a secret of this key: refuse, or give that one the new value' }),
  grantTo: grantToSchema.optional().meta({ description: 'Grant the secret to this resource in the same call' }),
});
export type ICreateSecretRo = z.infer<typeof createSecretRoSchema>;

export const createSecretVoSchema = z.object({
  secret: secretVoSchema,
  grant: credentialGrantVoSchema.optional(),
});
export type ICreateSecretVo = z.infer<typeof createSecretVoSchema>;

export const CreateSecretRoute = registerRoute({
  method: 'post',
  path: CREATE_SECRET,
  summary: 'Create a personal secret',
  description:
    'Store a secret under the caller (write-only) and optionally grant it to a resource in the same call. The value never leaves the server afterwards.',
  request: { body: jsonBody(createSecretRoSchema) },
  responses: { 201: jsonResponse('Created', createSecretVoSchema) },
  tags: ['credential'],
});

export const createSecret = async (body: ICreateSecretRo) => apiClient.post<ICreateSecretVo>(CREATE_SECRET, body);
