import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { createPluginRoSchema, createPluginVoSchema } from './create-plugin';

export const UPDATE_PLUGIN = '/plugin/{id}';

export const updatePluginRoSchema = createPluginRoSchema
  .omit({ autoCreateMember: true })
  .extend({ name: z.string(), logo: z.string().optional() });
export type IUpdatePluginRo = z.infer<typeof updatePluginRoSchema>;

export const updatePluginVoSchema = createPluginVoSchema.extend({ lastModifiedTime: z.string() });
export type IUpdatePluginVo = z.infer<typeof updatePluginVoSchema>;

export const updatePluginRoute = registerRoute({
  method: 'put',
  path: UPDATE_PLUGIN,
  description: 'Update a plugin',
  request: { params: z.object({ id: z.string() }), body: jsonBody(updatePluginRoSchema) },
  responses: { 200: jsonResponse('Returns data about the plugin.', updatePluginVoSchema) },
  tags: ['plugin'],
});

export const updatePlugin = async (id: string, body: IUpdatePluginRo) =>
  apiClient.put<IUpdatePluginVo>(urlBuilder(UPDATE_PLUGIN, { id }), body);
