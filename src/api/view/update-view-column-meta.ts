import { columnMetaRoSchema, type IColumnMetaRo } from '@/core/views/column-meta';

import { apiClient } from '../api-client';
import { jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_COLUMN_META = '/table/{tableId}/view/{viewId}/column-meta';

export const updateViewColumnMetaRoute = registerRoute({
  method: 'put',
  path: VIEW_COLUMN_META,
  description: 'Update view column meta',
  request: { params: viewParamsSchema, body: jsonBody(columnMetaRoSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewColumnMeta = async (tableId: string, viewId: string, body: IColumnMetaRo) =>
  apiClient.put<void>(urlBuilder(VIEW_COLUMN_META, { tableId, viewId }), body);
