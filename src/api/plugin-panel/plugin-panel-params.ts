import { z } from 'zod';

export const pluginPanelParamsSchema = z.object({ tableId: z.string(), pluginPanelId: z.string() });

export const pluginPanelPluginParamsSchema = pluginPanelParamsSchema.extend({ pluginInstallId: z.string() });
