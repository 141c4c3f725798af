import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const DELETE_SPACE = '/space/{spaceId}';

export const DeleteSpaceRoute = registerRoute({
  method: 'delete',
  path: DELETE_SPACE,
  description: 'Move a space to the trash',
  request: { params: spaceParamsSchema },
  responses: { 200: { description: 'Space deleted' } },
  tags: ['space'],
});

export const deleteSpace = async (spaceId: string) => apiClient.delete<void>(urlBuilder(DELETE_SPACE, { spaceId }));
