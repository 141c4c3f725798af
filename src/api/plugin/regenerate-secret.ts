import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';

export const PLUGIN_REGENERATE_SECRET = '/plugin/{id}/regenerate-secret';

export const pluginRegenerateSecretRoSchema = z.object({ id: z.string() });
export type IPluginRegenerateSecretRo = z.infer<typeof pluginRegenerateSecretRoSchema>;

export const pluginRegenerateSecretVoSchema = z.object({ id: z.string(), secret: z.string() });
export type IPluginRegenerateSecretVo = z.infer<typeof pluginRegenerateSecretVoSchema>;

export const pluginRegenerateSecretRoute = registerRoute({
  method: 'post',
  path: PLUGIN_REGENERATE_SECRET,
  description: 'Regenerate a plugin secret',
  request: { params: pluginRegenerateSecretRoSchema },
  responses: { 201: jsonResponse('Returns data about the plugin.', pluginRegenerateSecretVoSchema) },
  tags: ['plugin'],
});

export const pluginRegenerateSecret = async (id: string) =>
  apiClient.post<IPluginRegenerateSecretVo>(urlBuilder(PLUGIN_REGENERATE_SECRET, { id }));
