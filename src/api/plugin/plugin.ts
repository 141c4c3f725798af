import { z } from 'zod';

import { LOCALES } from '@/core/locales';
import { limitGroups } from '@/core/utils/limit-groups';

/** The places where a plugin can be installed. */
export enum PluginPosition {
  Dashboard = 'dashboard',
  View = 'view',
  ContextMenu = 'contextMenu',
  Panel = 'panel',
}

export enum PluginStatus {
  Developing = 'developing',
  Reviewing = 'reviewing',
  Published = 'published',
}

export interface IPluginI18nJson {
  [key: string]: string | IPluginI18nJson;
}

const textGroupSchema: z.ZodType<IPluginI18nJson> = z
  .lazy(() => z.record(z.string(), z.union([z.string(), textGroupSchema])))
  .meta({ id: 'PluginI18nJson' });

/** Texts by their keys. A key may also hold a group of further texts. */
export const pluginI18nJsonSchema: z.ZodType<IPluginI18nJson> = limitGroups(textGroupSchema, (group) =>
  Object.values(group).filter((text) => typeof text === 'object'),
);

export const pluginI18nSchema = z.partialRecord(z.enum(LOCALES), pluginI18nJsonSchema).meta({
  type: 'object',
  example: {
    en: { title: 'Plugin title', description: 'Plugin description' },
    zh: { title: '插件标题', description: '插件描述' },
  },
});
export type IPluginI18n = z.infer<typeof pluginI18nSchema>;

export const pluginCreatedBySchema = z.object({
  id: z.string(),
  name: z.string(),
  email: z.email(),
  avatar: z.string().optional(),
});
export type IPluginCreatedBy = z.infer<typeof pluginCreatedBySchema>;

/** The user in whose name the plugin makes changes. */
export const pluginUserSchema = pluginCreatedBySchema.optional();
export type IPluginUser = z.infer<typeof pluginUserSchema>;

const noSettings = z.literal(null).optional().meta({ example: null });
const lengthSchema = z.union([z.number(), z.string()]).optional();

/** The settings of a plugin for each place where it can be installed. Only the context menu has any. */
export const pluginConfigSchema = z.strictObject({
  [PluginPosition.ContextMenu]: z
    .object({
      width: lengthSchema,
      height: lengthSchema,
      x: lengthSchema,
      y: lengthSchema,
      frozenResize: z.boolean().optional(),
      frozenDrag: z.boolean().optional(),
    })
    .optional(),
  [PluginPosition.View]: noSettings,
  [PluginPosition.Dashboard]: noSettings,
  [PluginPosition.Panel]: noSettings,
});
export type IPluginConfig = z.infer<typeof pluginConfigSchema>;
