import { z } from 'zod';

import { apiClient } from '../../api-client';
import { registerRoute } from '../../route';
import { urlBuilder } from '../../url';

export const ADMIN_PLUGIN_PUBLISH = '/admin/plugin/{pluginId}/publish';

export const adminPluginPublishRoute = registerRoute({
  method: 'patch',
  path: ADMIN_PLUGIN_PUBLISH,
  description: 'Publish a plugin',
  request: { params: z.object({ pluginId: z.string() }) },
  responses: { 200: { description: 'Plugin published successfully.' } },
  tags: ['admin'],
});

export const publishPlugin = async (pluginId: string) =>
  apiClient.patch<void>(urlBuilder(ADMIN_PLUGIN_PUBLISH, { pluginId }));
