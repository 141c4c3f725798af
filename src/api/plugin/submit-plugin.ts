import { z } from 'zod';

import { apiClient } from '../api-client';
import { registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_SUBMIT = '/plugin/{pluginId}/submit';

export const pluginSubmitRouter = registerRoute({
  method: 'patch',
  path: PLUGIN_SUBMIT,
  description: 'Submit a plugin',
  request: { params: z.object({ pluginId: z.string() }) },
  responses: { 200: { description: 'Plugin submitted successfully.' } },
  tags: ['plugin'],
});

export const submitPlugin = async (pluginId: string) => apiClient.patch<void>(urlBuilder(PLUGIN_SUBMIT, { pluginId }));
