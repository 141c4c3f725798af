import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const ENABLE_SHARE_VIEW = '/table/{tableId}/view/{viewId}/enable-share';

export const enableShareViewVoSchema = z.object({ shareId: z.string() }).meta({
  description: "The shared view is reached at the server's address followed by /share/{shareId}/view",
});
export type IEnableShareViewVo = z.infer<typeof enableShareViewVoSchema>;

export const EnableShareViewRoute = registerRoute({
  method: 'post',
  path: ENABLE_SHARE_VIEW,
  description: 'Enable view share',
  request: { params: viewParamsSchema },
  responses: { 201: jsonResponse('Returns successfully enable view share', enableShareViewVoSchema) },
  tags: ['view'],
});

export const enableShareView = async ({ tableId, viewId }: z.infer<typeof viewParamsSchema>) =>
  apiClient.post<IEnableShareViewVo>(urlBuilder(ENABLE_SHARE_VIEW, { tableId, viewId }));
