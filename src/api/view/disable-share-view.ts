import type { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const DISABLE_SHARE_VIEW = '/table/{tableId}/view/{viewId}/disable-share';

export const DisableShareViewRoute = registerRoute({
  method: 'post',
  path: DISABLE_SHARE_VIEW,
  description: 'Disable view share',
  request: { params: viewParamsSchema },
  responses: { 201: { description: 'Returns successfully disable view share' } },
  tags: ['view'],
});

export const disableShareView = async ({ tableId, viewId }: z.infer<typeof viewParamsSchema>) =>
  apiClient.post<void>(urlBuilder(DISABLE_SHARE_VIEW, { tableId, viewId }));
