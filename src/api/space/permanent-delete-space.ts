import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { spaceParamsSchema } from './space-params';

export const PERMANENT_DELETE_SPACE = '/space/{spaceId}/permanent';

export const PermanentDeleteSpaceRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_SPACE,
  description: 'Delete a space for good',
  request: { params: spaceParamsSchema },
  responses: { 200: { description: 'Space deleted for good' } },
  tags: ['space'],
});

export const permanentDeleteSpace = async (spaceId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_SPACE, { spaceId }));
