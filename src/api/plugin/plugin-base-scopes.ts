import { z } from 'zod';

import {
  type Action,
  appActions,
  automationActions,
  fieldActions,
  recordActions,
  tableActions,
  tableRecordHistoryActions,
  viewActions,
} from '@/core/access/action';

/** The actions in a base that can be granted to a plugin. */
export const pluginBaseActions = [
  'base|read',
  'base|update',
  'base|table_import',
  'base|table_export',
  'base|query_data',
  ...tableActions,
  ...viewActions,
  ...fieldActions,
  ...recordActions,
  ...tableRecordHistoryActions,
  ...automationActions,
  ...appActions,
] as const satisfies Action[];
export const pluginBaseActionSchema = z.enum(pluginBaseActions);
export type PluginBaseAction = z.infer<typeof pluginBaseActionSchema>;

export const pluginBaseScopesSchema = z.array(pluginBaseActionSchema).min(1);
