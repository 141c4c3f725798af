import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';
import { enableAppAiKeyVoSchema, type IEnableAppAiKeyVo } from './enable-app-ai-key';

export const APP_AI_KEY_ROTATE = '/base/{baseId}/app/{appId}/integrations/ai-key/rotate';

export const RotateAppAiKeyRoute = registerRoute({
  method: 'post',
  path: APP_AI_KEY_ROTATE,
  summary: "Rotate an app's AI proxy access key",
  description:
    'Keeps the api_key row id but replaces its sign and returns a fresh one-time JWT; the previous JWT stops validating.',
  request: { params: appParamsSchema },
  responses: { 201: jsonResponse('AI access key rotated; new one-time token returned', enableAppAiKeyVoSchema) },
  tags: ['app'],
});

export const rotateAppAiKey = async (baseId: string, appId: string) =>
  apiClient.post<IEnableAppAiKeyVo>(urlBuilder(APP_AI_KEY_ROTATE, { baseId, appId }));
