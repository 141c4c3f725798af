import { type IManualSortRo, manualSortRoSchema } from '@/core/sort/sort';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_MANUAL_SORT = '/table/{tableId}/view/{viewId}/manual-sort';

export const ManualSortViewRoute = registerRoute({
  method: 'put',
  path: VIEW_MANUAL_SORT,
  description: 'Update view raw order',
  request: { params: viewParamsSchema, body: jsonBody(manualSortRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const manualSortView = async (tableId: string, viewId: string, body: IManualSortRo) =>
  apiClient.put<void>(urlBuilder(VIEW_MANUAL_SORT, { tableId, viewId }), body);
