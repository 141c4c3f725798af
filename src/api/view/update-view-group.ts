import { groupSchema, type IGroup } from '@/core/views/group';

import { apiClient } from '../api-client';
import { NULLABLE_BODY, jsonBody, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const VIEW_GROUP = '/table/{tableId}/view/{viewId}/group';

export const UpdateViewGroupRoute = registerRoute({
  method: 'put',
  path: VIEW_GROUP,
  description: 'Update view group condition',
  request: { params: viewParamsSchema, body: jsonBody(groupSchema) },
  responses: { 200: { description: 'Successfully update.' } },
  tags: ['view'],
});

export const updateViewGroup = async (tableId: string, viewId: string, body: IGroup) =>
  apiClient.put<void>(urlBuilder(VIEW_GROUP, { tableId, viewId }), body, NULLABLE_BODY);
