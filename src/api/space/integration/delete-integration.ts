import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';
import { spaceIntegrationParamsSchema } from '../space-params';

export const DELETE_INTEGRATION = '/space/{spaceId}/integration/{integrationId}';

export const DeleteIntegrationRoute = registerRoute({
  method: 'delete',
  path: DELETE_INTEGRATION,
  description: 'Delete a integration by integrationId',
  request: { params: spaceIntegrationParamsSchema },
  responses: { 200: { description: 'Deleted successfully' } },
  tags: ['space', 'integration'],
});

export const deleteIntegration = async (spaceId: string, integrationId: string) =>
  apiClient.delete<void>(urlBuilder(DELETE_INTEGRATION, { spaceId, integrationId }));
