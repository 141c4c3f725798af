import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { credentialAliasSchema } from './credential-alias';
import { credentialResourceRefSchema } from './credential-resource';
import type { CredentialResourceType } from './credential-type';
import { UserIntegrationProvider } from '../user-integration/user-integration-provider';

export const GET_CONNECTION_TOKEN = '/credential/resource/{resourceType}/{resourceId}/connection-token';

export const connectionTokenRoSchema = z
  .object({ alias: credentialAliasSchema.optional(), credentialId: z.string().optional() })
  .refine(({ alias, credentialId }) => alias || credentialId, 'alias or credentialId is required')
  .meta({ example: { alias: 'API_KEY' } });
export type IConnectionTokenRo = z.infer<typeof connectionTokenRoSchema>;

/** Only for connections that this server keeps itself. Others give no token. */
export const connectionTokenVoSchema = z.object({
  accessToken: z.string(),
  provider: z.enum(UserIntegrationProvider),
  credentialId: z.string(),
  alias: z.string(),
});
export type IConnectionTokenVo = z.infer<typeof connectionTokenVoSchema>;

export const GetConnectionTokenRoute = registerRoute({
  method: 'post',
  path: GET_CONNECTION_TOKEN,
  summary: 'Exchange a granted connection for an access token',
  description:
    'For code running as the resource only (the app’s own token, or the automation runtime token). The connection must be granted to the resource.',
  request: { params: credentialResourceRefSchema, body: jsonBody(connectionTokenRoSchema) },
  responses: { 200: jsonResponse('OK', connectionTokenVoSchema) },
  tags: ['credential'],
});

export const getConnectionToken = async (
  resourceType: `${CredentialResourceType}`,
  resourceId: string,
  body: IConnectionTokenRo,
) => apiClient.post<IConnectionTokenVo>(urlBuilder(GET_CONNECTION_TOKEN, { resourceType, resourceId }), body);
