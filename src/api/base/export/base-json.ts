import { z } from 'zod';

import { fieldVoSchema } from '@/core/fields/field-record';
import { IdPrefix } from '@/core/id';
import { viewVoSchema } from '@/core/views/view';

import { BaseNodeResourceType } from '../../base-node/base-node-resource-type';
import { pluginInstallStorageSchema } from '../../dashboard/plugin-install';
import { emojiSchema } from '../../emoji';
import { PluginPosition } from '../../plugin/plugin';

const idOf = (prefix: IdPrefix) => z.string().startsWith(prefix);

export const fieldJsonSchema = fieldVoSchema
  .omit({ isComputed: true, isPending: true, computeMeta: true, recordRead: true, recordCreate: true })
  .extend({ createdTime: z.iso.datetime(), order: z.number() });
export type IFieldJson = z.infer<typeof fieldJsonSchema>;

export const viewJsonSchema = viewVoSchema
  .omit({ createdBy: true, lastModifiedBy: true, createdTime: true, lastModifiedTime: true, pluginId: true })
  .extend({ tableId: idOf(IdPrefix.Table) });
export type IViewJson = z.infer<typeof viewJsonSchema>;

export const tableJsonSchema = z.object({
  id: idOf(IdPrefix.Table),
  name: z.string(),
  description: z.string().optional(),
  icon: emojiSchema.optional(),
  order: z.number(),
  fields: z.array(fieldJsonSchema),
  views: z.array(viewJsonSchema),
  dbTableName: z.string(),
});
export type ITableJson = z.infer<typeof tableJsonSchema>;

export const pluginInstallJsonSchema = z.object({
  id: idOf(IdPrefix.PluginInstall),
  pluginId: idOf(IdPrefix.Plugin),
  position: z.enum(PluginPosition),
  name: z.string(),
  storage: pluginInstallStorageSchema,
});
export type IPluginInstallJson = z.infer<typeof pluginInstallJsonSchema>;

/** An installed plugin. `positionId` is the id of the dashboard, the panel or the view in which it stands. */
const installedAt = (prefix: IdPrefix) => pluginInstallJsonSchema.extend({ positionId: idOf(prefix) });

export const dashboardJsonSchema = z.object({
  id: idOf(IdPrefix.Dashboard),
  name: z.string(),
  layout: z.string().nullable(),
  pluginInstall: z.array(installedAt(IdPrefix.Dashboard)),
});
export type IDashboardJson = z.infer<typeof dashboardJsonSchema>;

export const pluginPanelJsonSchema = z.object({
  id: idOf(IdPrefix.PluginPanel),
  name: z.string(),
  tableId: idOf(IdPrefix.Table),
  layout: z.string().nullable(),
  pluginInstall: z.array(installedAt(IdPrefix.PluginPanel)),
});
export type IPluginPanelJson = z.infer<typeof pluginPanelJsonSchema>;

export const viewPluginJsonSchema = viewJsonSchema.extend({
  pluginId: idOf(IdPrefix.Plugin),
  pluginInstall: installedAt(IdPrefix.View),
});
export type IViewPluginJson = z.infer<typeof viewPluginJsonSchema>;

/** The installed plugins. Those of context menus are not exported. */
export const pluginJsonSchema = z.object({
  [PluginPosition.Dashboard]: z.array(dashboardJsonSchema),
  [PluginPosition.Panel]: z.array(pluginPanelJsonSchema),
  [PluginPosition.View]: z.array(viewPluginJsonSchema),
});
export type IPluginJson = z.infer<typeof pluginJsonSchema>;

export const folderJsonSchema = z.object({ id: z.string(), name: z.string() });
export type IFolderJson = z.infer<typeof folderJsonSchema>;

export const nodeJsonSchema = z.object({
  id: z.string(),
  parentId: z.string().nullable(),
  resourceId: z.string(),
  resourceType: z.enum(BaseNodeResourceType),
  order: z.number(),
});
export type INodeJson = z.infer<typeof nodeJsonSchema>;

/** The structure of a base in an exported file. */
export const BaseJsonSchema = z.object({
  id: z.string(),
  name: z.string(),
  icon: z.string().nullable(),
  tables: z.array(tableJsonSchema),
  folders: z.array(folderJsonSchema),
  nodes: z.array(nodeJsonSchema),
  plugins: pluginJsonSchema,
  version: z.string().meta({ description: 'The version of this format' }),
});
export type IBaseJson = z.infer<typeof BaseJsonSchema>;
