import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';
import { baseParamsSchema } from './base-params';

export const PERMANENT_DELETE_BASE = '/base/{baseId}/permanent';

export const PermanentDeleteBaseRoute = registerRoute({
  method: 'delete',
  path: PERMANENT_DELETE_BASE,
  title: 'Permanently delete project',
  description: 'Delete a project for good.',
  request: { params: baseParamsSchema },
  responses: { 200: { description: 'Project deleted for good' } },
  tags: ['base'],
});

export const permanentDeleteBase = async (baseId: string) =>
  apiClient.delete<void>(urlBuilder(PERMANENT_DELETE_BASE, { baseId }));
