import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';

export const GET_TEMP_TOKEN = '/auth/temp-token';

export const getTempTokenVoSchema = z.object({ accessToken: z.string(), expiresTime: z.string() });
export type IGetTempTokenVo = z.infer<typeof getTempTokenVoSchema>;

export const getTempTokenRoute = registerRoute({
  method: 'get',
  path: GET_TEMP_TOKEN,
  description: 'Get a short-lived access token of the current user',
  responses: { 200: jsonResponse('The access token', getTempTokenVoSchema) },
  tags: ['auth'],
});

export const getTempToken = async () => apiClient.get<IGetTempTokenVo>(GET_TEMP_TOKEN);
