import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const ADMIN_PLUGIN_UNPUBLISH = '/admin/plugin/{pluginId}/unpublish';

export const adminUnpublishPluginRouter = registerRoute({
  method: 'patch',
  path: ADMIN_PLUGIN_UNPUBLISH,
  description: 'Admin unpublish a plugin',
  request: { params: z.object({ pluginId: z.string() }) },
  responses: { 200: { description: 'Plugin unpublished successfully.' } },
  tags: ['admin'],
});

export const adminUnpublishPlugin = async (pluginId: string) =>
  apiClient.patch<void>(urlBuilder(ADMIN_PLUGIN_UNPUBLISH, { pluginId }));
