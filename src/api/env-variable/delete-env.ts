import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_ENV = '/env-variable/{id}';

export const DeleteEnvRoute = registerRoute({
  method: 'delete',
  path: DELETE_ENV,
  summary: 'Delete env variable',
  request: { params: z.object({ id: z.string() }) },
  responses: { 204: { description: 'Deleted' } },
  tags: ['env-variable'],
});

export const deleteEnv = async (id: string) => apiClient.delete<void>(urlBuilder(DELETE_ENV, { id }));
