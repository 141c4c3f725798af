import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const REFRESH_ADMIN_APP_ENVS = '/admin/jwt-credentials/apps/refresh-envs';

export const refreshAppEnvsRoSchema = z.object({ appIds: z.array(z.string()).min(1).max(50) });
export type IRefreshAppEnvsRo = z.input<typeof refreshAppEnvsRoSchema>;

export const refreshAppEnvsVoSchema = z.object({ queued: z.number().int() });
export type IRefreshAppEnvsVo = z.infer<typeof refreshAppEnvsVoSchema>;

const description =
  'Queue a runtime-env refresh of the given apps: the current version is re-deployed with freshly built envs (stored Orvane token + freshly signed AI-proxy JWT) without creating a new app version. Runs serially in the background.';

export const RefreshAdminAppEnvsRoute = registerRoute({
  method: 'post',
  path: REFRESH_ADMIN_APP_ENVS,
  description,
  request: { body: jsonBody(refreshAppEnvsRoSchema) },
  responses: { 200: jsonResponse(description, refreshAppEnvsVoSchema) },
  tags: ['admin'],
});

export const refreshAdminAppEnvs = async (body: IRefreshAppEnvsRo) =>
  apiClient.post<IRefreshAppEnvsVo>(REFRESH_ADMIN_APP_ENVS, body);
