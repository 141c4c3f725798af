import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';
import { APP_AI_KEY } from './get-app-ai-key';

export const disableAppAiKeyVoSchema = z.object({ appId: z.string() });
export type IDisableAppAiKeyVo = z.infer<typeof disableAppAiKeyVoSchema>;

export const DisableAppAiKeyRoute = registerRoute({
  method: 'delete',
  path: APP_AI_KEY,
  summary: 'Disable AI proxy access for an app',
  description: 'Revokes the app AI proxy api_key and clears the pointer on the app row.',
  request: { params: appParamsSchema },
  responses: { 200: jsonResponse('AI access disabled', disableAppAiKeyVoSchema) },
  tags: ['app'],
});

export const disableAppAiKey = async (baseId: string, appId: string) =>
  apiClient.delete<IDisableAppAiKeyVo>(urlBuilder(APP_AI_KEY, { baseId, appId }));
