import { z } from 'zod';

import { apiClient } from '../api-client';
import { jsonResponse, registerRoute } from '../route';
import { urlBuilder } from '../url';
import { pluginPanelParamsSchema } from './plugin-panel-params';

export const PLUGIN_PlUGIN_PANEL_DUPLICATE = '/table/{tableId}/plugin-panel/{pluginPanelId}/duplicate';

export const duplicatePluginPanelRoSchema = z.object({ name: z.string().optional() });
export type IDuplicatePluginPanelRo = z.infer<typeof duplicatePluginPanelRoSchema>;

export const duplicatePluginPanelRoute = registerRoute({
  method: 'post',
  path: PLUGIN_PlUGIN_PANEL_DUPLICATE,
  summary: 'Duplicate a plugin panel',
  description: 'Duplicate a plugin panel',
  request: { params: pluginPanelParamsSchema },
  responses: {
    200: jsonResponse('Returns the duplicated plugin panel info.', z.object({ id: z.string(), name: z.string() })),
  },
  tags: ['plugin-panel'],
});

export const duplicatePluginPanel = async (tableId: string, pluginPanelId: string, body?: IDuplicatePluginPanelRo) =>
  apiClient.post<{ id: string; name: string }>(
    urlBuilder(PLUGIN_PlUGIN_PANEL_DUPLICATE, { tableId, pluginPanelId }),
    body,
  );
