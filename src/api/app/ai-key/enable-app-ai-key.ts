import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';
import { APP_AI_KEY } from './get-app-ai-key';

export const enableAppAiKeyVoSchema = z.object({
  id: z.string(),
  token: z.string().meta({ description: 'The key itself. No other answer tells it again.' }),
  expiredTime: z.string(),
});
export type IEnableAppAiKeyVo = z.infer<typeof enableAppAiKeyVoSchema>;

export const EnableAppAiKeyRoute = registerRoute({
  method: 'post',
  path: APP_AI_KEY,
  summary: 'Enable AI proxy access for an app',
  description: 'Provisions a long-lived AI proxy api_key for the app and returns its JWT exactly once.',
  request: { params: appParamsSchema },
  responses: { 201: jsonResponse('AI access enabled; one-time token returned', enableAppAiKeyVoSchema) },
  tags: ['app'],
});

export const enableAppAiKey = async (baseId: string, appId: string) =>
  apiClient.post<IEnableAppAiKeyVo>(urlBuilder(APP_AI_KEY, { baseId, appId }));
