import { z } from 'zod';

import { type IViewVo, viewVoSchema } from '@/core/views/view';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const GET_VIEW_LIST = '/table/{tableId}/view';

export const GetViewListRoute = registerRoute({
  method: 'get',
  path: GET_VIEW_LIST,
  summary: 'Get view list',
  description: 'Retrieve the views of a table.',
  request: { params: z.object({ tableId: z.string() }) },
  responses: { 200: jsonResponse('The views of the table', z.array(viewVoSchema)) },
  tags: ['view'],
});

export const getViewList = async (tableId: string) => apiClient.get<IViewVo[]>(urlBuilder(GET_VIEW_LIST, { tableId }));
