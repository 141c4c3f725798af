import { z } from 'zod';

import { type ISort, sortSchema } from '@/core/sort/sort';

import { apiClient } from '../api-client';
import { NULLABLE_BODY, jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_SORT = '/table/{tableId}/view/{viewId}/sort';

export const viewSortRoSchema = z.object({ sort: sortSchema });
export type IViewSortRo = z.infer<typeof viewSortRoSchema>;

export const updateViewSortRoute = registerRoute({
  method: 'put',
  path: VIEW_SORT,
  description: 'Update view sort condition',
  request: { params: viewParamsSchema, body: jsonBody(sortSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewSort = async (tableId: string, viewId: string, body: ISort | IViewSortRo) =>
  apiClient.put<void>(urlBuilder(VIEW_SORT, { tableId, viewId }), body, NULLABLE_BODY);
