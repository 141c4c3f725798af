import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonBody, jsonResponse, registerRoute } from '../route';
import { pluginConfigSchema, pluginI18nSchema, PluginPosition, PluginStatus, pluginUserSchema } from './plugin';

export const CREATE_PLUGIN = '/plugin';

export const createPluginRoSchema = z.object({
  name: z.string().min(1).max(20),
  description: z.string().max(150).optional(),
  detailDesc: z.string().max(3000).optional(),
  logo: z.string(),
  url: z.url().optional(),
  config: pluginConfigSchema.optional(),
  helpUrl: z.url().optional(),
  positions: z.array(z.enum(PluginPosition)).min(1),
  i18n: pluginI18nSchema.optional(),
  autoCreateMember: z.boolean().optional(),
});
export type ICreatePluginRo = z.infer<typeof createPluginRoSchema>;

/** This holds the secret of the plugin: keep it out of caches and logs. */
export const createPluginVoSchema = z.object({
  id: z.string(),
  name: z.string(),
  description: z.string().optional(),
  detailDesc: z.string().optional(),
  logo: z.string(),
  url: z.string().optional(),
  config: pluginConfigSchema.optional(),
  helpUrl: z.string().optional(),
  positions: z.array(z.enum(PluginPosition)),
  i18n: pluginI18nSchema.optional(),
  secret: z.string(),
  status: z.enum(PluginStatus),
  pluginUser: pluginUserSchema,
  createdTime: z.string(),
});
export type ICreatePluginVo = z.infer<typeof createPluginVoSchema>;

export const createPluginRoute = registerRoute({
  method: 'post',
  path: CREATE_PLUGIN,
  description: 'Create a plugin',
  request: { body: jsonBody(createPluginRoSchema) },
  responses: { 201: jsonResponse('Returns data about the plugin.', createPluginVoSchema) },
  tags: ['plugin'],
});

export const createPlugin = async (body: ICreatePluginRo) => apiClient.post<ICreatePluginVo>(CREATE_PLUGIN, body);
