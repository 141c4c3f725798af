import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { credentialGrantVoSchema } from './credential-grant';
import { credentialResourceRefSchema } from './credential-resource';
import { type CredentialResourceType, credentialTypeSchema } from './credential-type';

export const GET_RESOURCE_CREDENTIALS = '/credential/resource/{resourceType}/{resourceId}';

/** A credential that the resource needs and does not have yet. */
export const credentialSlotVoSchema = z.object({
  id: z.string(),
  alias: z.string(),
  credentialType: credentialTypeSchema,
  provider: z.string().nullable().meta({ description: 'The service that a connection must be of' }),
  createdTime: z.string(),
});
export type ICredentialSlotVo = z.infer<typeof credentialSlotVoSchema>;

export const resourceCredentialsVoSchema = z.object({
  grants: z.array(credentialGrantVoSchema),
  slots: z.array(credentialSlotVoSchema),
});
export type IResourceCredentialsVo = z.infer<typeof resourceCredentialsVoSchema>;

export const GetResourceCredentialsRoute = registerRoute({
  method: 'get',
  path: GET_RESOURCE_CREDENTIALS,
  summary: 'List credentials bound to a resource',
  description:
    'Grants on an automation / app (with owner and whether the owner is still in the space) plus the unbound placeholders it still needs.',
  request: { params: credentialResourceRefSchema },
  responses: { 200: jsonResponse('OK', resourceCredentialsVoSchema) },
  tags: ['credential'],
});

export const getResourceCredentials = async (resourceType: `${CredentialResourceType}`, resourceId: string) =>
  apiClient.get<IResourceCredentialsVo>(urlBuilder(GET_RESOURCE_CREDENTIALS, { resourceType, resourceId }));
