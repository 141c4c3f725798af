import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { viewParamsSchema } from './view-params';

export const DELETE_VIEW = '/table/{tableId}/view/{viewId}';

export const DeleteViewRoute = registerRoute({
  method: 'delete',
  path: DELETE_VIEW,
  description: 'Delete a view',
  request: { params: viewParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['view'],
});

export const deleteView = async (tableId: string, viewId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_VIEW, { tableId, viewId }));
