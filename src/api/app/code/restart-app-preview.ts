import { z } from 'zod';

import { apiClient } from '../../api-client';
import { jsonResponse, registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { appParamsSchema } from '../app-params';

export const RESTART_APP_PREVIEW = '/base/{baseId}/app/{appId}/restart-preview';

export const restartAppPreviewVoSchema = z.object({ ok: z.boolean(), previewUrl: z.string().optional() });
export type IRestartAppPreviewVo = z.infer<typeof restartAppPreviewVoSchema>;

export const RestartAppPreviewRoute = registerRoute({
  method: 'post',
  path: RESTART_APP_PREVIEW,
  description: 'Restart the app preview',
  request: { params: appParamsSchema },
  responses: { 200: jsonResponse('OK', restartAppPreviewVoSchema) },
  tags: ['app'],
});

export const restartAppPreview = async (baseId: string, appId: string) =>
  apiClient.post<IRestartAppPreviewVo>(urlBuilder(RESTART_APP_PREVIEW, { baseId, appId }));
