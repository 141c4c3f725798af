import { type IViewVo, viewVoSchema } from '@/core/views/view';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const GET_VIEW = '/table/{tableId}/view/{viewId}';

export const GetViewRoute = registerRoute({
  method: 'get',
  path: GET_VIEW,
  description: 'Get a view',
  request: { params: viewParamsSchema },
  responses: { 200: jsonResponse('Returns data about a view.', viewVoSchema) },
  tags: ['view'],
});

export const getView = async (tableId: string, viewId: string) =>
  apiClient.get<IViewVo>(urlBuilder(GET_VIEW, { tableId, viewId }));
