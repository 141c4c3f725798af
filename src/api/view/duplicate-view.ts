import { type IViewVo, viewRoSchema, viewVoSchema } from '@/core/views/view';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const DUPLICATE_VIEW = '/table/{tableId}/view/{viewId}/duplicate';

export const DuplicateViewRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_VIEW,
  description: 'Duplicate a view',
  request: { params: viewParamsSchema, body: jsonBody(viewRoSchema) },
  responses: { 201: jsonResponse('Returns data about a view.', viewVoSchema) },
  tags: ['view'],
});

/** The API document describes a body, but none is sent: without one, the copy is equal to the original. */
export const duplicateView = async (tableId: string, viewId: string) =>
  apiClient.post<IViewVo>(urlBuilder(DUPLICATE_VIEW, { tableId, viewId }));
