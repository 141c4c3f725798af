import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';

/** The key with which an app uses the platform's AI. */
export const APP_AI_KEY = '/base/{baseId}/app/{appId}/integrations/ai-key';

export const appAiKeyMetadataSchema = z.object({
  id: z.string(),
  baseId: z.string(),
  userId: z.string(),
  expiredTime: z.string(),
  createdTime: z.string(),
  lastUsedTime: z.string().nullable(),
  apiBaseUrl: z.string().meta({ description: 'Where the app reaches the AI' }),
});
export type IAppAiKeyMetadata = z.infer<typeof appAiKeyMetadataSchema>;

export const appAiKeyVoSchema = z.object({
  injectionEnabled: z.boolean().meta({ description: 'Whether the instance gives such keys to apps' }),
  metadata: appAiKeyMetadataSchema.nullable(),
});
export type IAppAiKeyVo = z.infer<typeof appAiKeyVoSchema>;

export const GetAppAiKeyRoute = registerRoute({
  method: 'get',
  path: APP_AI_KEY,
  summary: "Get an app's AI proxy access key state",
  description:
    'Returns the instance-level injection switch plus the AI proxy api_key metadata for the app (null metadata when AI access is disabled).',
  request: { params: appParamsSchema },
  responses: {
    200: jsonResponse('AI access state: injection switch and metadata (null when disabled)', appAiKeyVoSchema),
  },
  tags: ['app'],
});

export const getAppAiKey = async (baseId: string, appId: string) =>
  apiClient.get<IAppAiKeyVo>(urlBuilder(APP_AI_KEY, { baseId, appId }));
