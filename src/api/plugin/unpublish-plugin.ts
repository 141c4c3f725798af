import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const UNPUBLISH_PLUGIN = '/plugin/{pluginId}/unpublish';

export const unpublishPluginRouter = registerRoute({
  method: 'patch',
  path: UNPUBLISH_PLUGIN,
  request: { params: z.object({ pluginId: z.string() }) },
  responses: { 200: { description: 'Plugin unpublished successfully.' } },
  tags: ['plugin'],
});

export const unpublishPlugin = async (pluginId: string) =>
  apiClient.patch<void>(urlBuilder(UNPUBLISH_PLUGIN, { pluginId }));
