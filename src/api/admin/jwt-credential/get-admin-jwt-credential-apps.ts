import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';

export const GET_ADMIN_JWT_CREDENTIAL_APPS = '/admin/jwt-credentials/apps';

/** Whether the token of an app was signed with the current secret, with the former one, or with none of them. */
export const jwtCredentialTokenSecretSchema = z.enum(['current', 'old', 'invalid']);

export const jwtCredentialEnvRefreshStatusSchema = z.enum(['queued', 'retrying', 'running', 'failed']);

export const jwtCredentialAppVoSchema = z.object({
  appId: z.string(),
  appName: z.string(),
  baseId: z.string(),
  createdBy: z.string(),
  orvaneTokenSecret: jwtCredentialTokenSecretSchema,
  hasAiAccess: z.boolean(),
  apiKeyExpiredTime: z.string().nullable(),
  lastDeployedTime: z.string().nullable(),
  lastDeployedVersion: z.number().int().nullable(),
  lastEnvRefreshedTime: z.string().nullable(),
  envRefreshStatus: jwtCredentialEnvRefreshStatusSchema.nullable(),
  envRefreshError: z.string().nullable(),
  envRefreshStartedTime: z.string().nullable(),
  envRefreshFailedTime: z.string().nullable(),
});

export const jwtCredentialAppsVoSchema = z.object({
  apps: z.array(jwtCredentialAppVoSchema),
  envRefreshQueue: z.object({ pending: z.number().int(), running: z.number().int(), failed: z.number().int() }),
});
export type IJwtCredentialAppsVo = z.infer<typeof jwtCredentialAppsVoSchema>;

export const GetAdminJwtCredentialAppsRoute = registerRoute({
  method: 'get',
  path: GET_ADMIN_JWT_CREDENTIAL_APPS,
  description:
    'List every app with the signing-secret generation of its stored Orvane access token and its AI-proxy JWT deploy freshness',
  responses: { 200: jsonResponse('Apps holding long-lived JWT credentials', jwtCredentialAppsVoSchema) },
  tags: ['admin'],
});

export const getAdminJwtCredentialApps = async () => apiClient.get<IJwtCredentialAppsVo>(GET_ADMIN_JWT_CREDENTIAL_APPS);
