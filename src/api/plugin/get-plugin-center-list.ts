import { z } from 'zod';

import { apiClient } from '../api-client';
import { parseJsonText } from '../json-text';
import { jsonResponse, registerRoute } from '../route';
import { pluginCreatedBySchema, pluginI18nSchema, PluginPosition, PluginStatus } from './plugin';

export const PLUGIN_CENTER_GET_LIST = '/plugin/center/list';

const positionsSchema = z.array(z.enum(PluginPosition)).min(1);

export const getPluginCenterListRoSchema = z.object({
  ids: z.array(z.string()).optional(),
  positions: z
    .string()
    .transform((text, context) => {
      const positions = positionsSchema.safeParse(parseJsonText(text));
      if (positions.success) return [...new Set(positions.data)];
      positions.error.issues.forEach(({ message }) => context.addIssue(message));
      return z.NEVER;
    })
    .optional()
    .meta({ type: 'string' }),
});
export type IGetPluginCenterListRo = z.infer<typeof getPluginCenterListRoSchema>;

export const getPluginCenterListVoSchema = z.array(
  z.object({
    id: z.string(),
    name: z.string(),
    description: z.string().optional(),
    detailDesc: z.string().optional(),
    logo: z.string(),
    helpUrl: z.string().optional(),
    i18n: pluginI18nSchema.optional(),
    url: z.string().optional(),
    status: z.enum(PluginStatus),
    createdTime: z.string(),
    lastModifiedTime: z.string().optional(),
    createdBy: pluginCreatedBySchema,
  }),
);
export type IGetPluginCenterListVo = z.infer<typeof getPluginCenterListVoSchema>;

export const GetPluginCenterListRoute = registerRoute({
  method: 'get',
  path: PLUGIN_CENTER_GET_LIST,
  description: 'Get a list of plugins center',
  request: { query: getPluginCenterListRoSchema },
  responses: { 200: jsonResponse('Returns data about the plugin center list.', getPluginCenterListVoSchema) },
  tags: ['plugin'],
});

/** Without positions, or with an empty list, the plugins for all positions are listed. */
export const getPluginCenterList = async (positions?: PluginPosition[], ids?: string[]) =>
  apiClient.get<IGetPluginCenterListVo>(PLUGIN_CENTER_GET_LIST, {
    params: { positions: positions?.length ? JSON.stringify(positions) : undefined, ids },
  });
