import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const DUPLICATE_PANEL_INSTALLED_PLUGIN =
  '/table/{tableId}/plugin-panel/{pluginPanelId}/plugin/{installedId}/duplicate';

export const duplicatePluginPanelInstalledPluginRoSchema = z.object({ name: z.string().optional() });
export type IDuplicatePluginPanelInstalledPluginRo = z.infer<typeof duplicatePluginPanelInstalledPluginRoSchema>;

export const duplicatePluginPanelInstalledPluginRoute = registerRoute({
  method: 'post',
  path: DUPLICATE_PANEL_INSTALLED_PLUGIN,
  summary: 'Duplicate a dashboard installed plugin',
  description: 'Duplicate a dashboard installed plugin',
  request: { params: pluginPanelParamsSchema.extend({ installedId: z.string() }) },
  responses: {
    200: jsonResponse('Returns the duplicated dashboard info.', z.object({ id: z.string(), name: z.string() })),
  },
  tags: ['plugin-panel'],
});

export const duplicatePluginPanelInstalledPlugin = async (
  tableId: string,
  pluginPanelId: string,
  installedId: string,
  body?: IDuplicatePluginPanelInstalledPluginRo,
) =>
  apiClient.post<{ id: string; name: string }>(
    urlBuilder(DUPLICATE_PANEL_INSTALLED_PLUGIN, { tableId, pluginPanelId, installedId }),
    body,
  );
