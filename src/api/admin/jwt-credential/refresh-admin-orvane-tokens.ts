import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../../route';

export const REFRESH_ADMIN_ORVANE_TOKENS = '/admin/jwt-credentials/apps/refresh-orvane-tokens';

export const refreshOrvaneTokensRoSchema = z.object({ appIds: z.array(z.string()).min(1).max(500) });
export type IRefreshOrvaneTokensRo = z.input<typeof refreshOrvaneTokensRoSchema>;

export const refreshOrvaneTokensVoSchema = z.object({ refreshed: z.number().int() });
export type IRefreshOrvaneTokensVo = z.infer<typeof refreshOrvaneTokensVoSchema>;

const description =
  'Re-mint the stored Orvane access token of the given apps with the current JWT secret (non-destructive: the previous token keeps working until BACKEND_JWT_SECRET_OLD is removed; apps pick the new token up on their next deploy)';

export const RefreshAdminOrvaneTokensRoute = registerRoute({
  method: 'post',
  path: REFRESH_ADMIN_ORVANE_TOKENS,
  description,
  request: { body: jsonBody(refreshOrvaneTokensRoSchema) },
  responses: { 200: jsonResponse(description, refreshOrvaneTokensVoSchema) },
  tags: ['admin'],
});

export const refreshAdminOrvaneTokens = async (body: IRefreshOrvaneTokensRo) =>
  apiClient.post<IRefreshOrvaneTokensVo>(REFRESH_ADMIN_ORVANE_TOKENS, body);
