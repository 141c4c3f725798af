import { type IViewRo, type IViewVo, viewRoSchema, viewVoSchema } from '@/core/views/view';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { tableParamsSchema } from '../table/table-params';
import { urlBuilder } from '../url';

export const CREATE_VIEW = '/table/{tableId}/view';

export const CreateViewRoute = registerRoute({
  method: 'post',
  path: CREATE_VIEW,
  description: 'Create a view',
  request: { params: tableParamsSchema, body: jsonBody(viewRoSchema) },
  responses: { 201: jsonResponse('Returns data about a view.', viewVoSchema) },
  tags: ['view'],
});

export const createView = async (tableId: string, body: IViewRo) =>
  apiClient.post<IViewVo>(urlBuilder(CREATE_VIEW, { tableId }), body);
