import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const DELETE_BASE = '/base/{baseId}';

export const DeleteBaseRoute = registerRoute({
  method: 'delete',
  path: DELETE_BASE,
  title: 'Delete project',
  description: 'Move a project to the trash.',
  request: { params: baseParamsSchema },
  responses: { 200: { description: 'Project deleted' } },
  tags: ['base'],
});

export const deleteBase = async (baseId: string) => apiClient.delete<void>(urlBuilder(DELETE_BASE, { baseId }));
