import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const REFRESH_SHARE_ID = '/table/{tableId}/view/{viewId}/refresh-share-id';

export const refreshShareViewVoSchema = z.object({ shareId: z.string() });
export type IRefreshShareViewVo = z.infer<typeof refreshShareViewVoSchema>;

export const refreshViewShareIdRoute = registerRoute({
  method: 'post',
  path: REFRESH_SHARE_ID,
  description: 'Refresh view share id',
  request: { params: viewParamsSchema },
  responses: { 201: jsonResponse('Returns successfully refreshed view share id', refreshShareViewVoSchema) },
  tags: ['view'],
});

export const refreshViewShareId = async (tableId: string, viewId: string) =>
  apiClient.post<IRefreshShareViewVo>(urlBuilder(REFRESH_SHARE_ID, { tableId, viewId }));
