import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const DELETE_PLUGIN = '/plugin/{id}';

export const deletePluginRoSchema = z.object({ id: z.string() });
export type IDeletePluginRo = z.infer<typeof deletePluginRoSchema>;

export const DeletePluginRoute = registerRoute({
  method: 'delete',
  path: DELETE_PLUGIN,
  description: 'Delete a plugin',
  request: { params: deletePluginRoSchema },
  responses: { 200: { description: 'Returns no content.' } },
  tags: ['plugin'],
});

export const deletePlugin = async (id: string) => apiClient.delete<void>(urlBuilder(DELETE_PLUGIN, { id }));
