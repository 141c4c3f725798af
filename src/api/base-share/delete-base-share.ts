import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseShareParamsSchema } from './base-share';

export const DELETE_BASE_SHARE = '/base/{baseId}/share/{shareId}';

export const DeleteBaseShareRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE_SHARE,
  title: 'Delete project share link',
  description: 'Delete a project share link by its ID.',
  request: { params: baseShareParamsSchema },
  responses: { 200: { description: 'Successfully deleted' } },
  tags: ['base-share'],
});

export const deleteBaseShare = async (baseId: string, shareId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_BASE_SHARE, { baseId, shareId }));
