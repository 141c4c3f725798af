import { z } from 'zod';

export const contextMenuPluginParamsSchema = z.object({ tableId: z.string(), pluginInstallId: z.string() });
