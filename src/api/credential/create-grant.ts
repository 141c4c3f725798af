import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { credentialGrantVoSchema, type ICredentialGrantVo } from './credential-grant';
import { grantToSchema } from './credential-resource';
import { credentialTypeSchema } from './credential-type';

export const CREATE_GRANT = '/credential/grant';

export const createGrantRoSchema = grantToSchema.extend({
  credentialType: credentialTypeSchema,
  credentialId: z.string().min(1),
});
export type ICreateGrantRo = z.infer<typeof createGrantRoSchema>;

export const CreateGrantRoute = registerRoute({
  method: 'post',
  path: CREATE_GRANT,
  summary: 'Grant one of my credentials to a resource',
  description:
    'Only the credential owner can grant it, and only to resources they can edit. An alias already bound on the resource is replaced only with `replace: true`.',
  request: { body: jsonBody(createGrantRoSchema) },
  responses: { 201: jsonResponse('Created', credentialGrantVoSchema) },
  tags: ['credential'],
});

export const createGrant = async (body: ICreateGrantRo) => apiClient.post<ICredentialGrantVo>(CREATE_GRANT, body);
