import { z } from 'zod';

/** The data that an installed plugin has stored. Only the plugin knows what they mean. */
export const pluginInstallStorageSchema = z.record(z.string(), z.unknown());
export type IPluginInstallStorage = z.infer<typeof pluginInstallStorageSchema>;

/** The place and the size of each plugin in a dashboard or a panel. */
export const dashboardLayoutSchema = z.array(
  z.object({ pluginInstallId: z.string(), x: z.number(), y: z.number(), w: z.number(), h: z.number() }),
);
export type IDashboardLayout = z.infer<typeof dashboardLayoutSchema>;

export const dashboardPluginItemSchema = z.object({
  id: z.string(),
  pluginInstallId: z.string(),
  name: z.string(),
  url: z.string().optional(),
});
export type IDashboardPluginItem = z.infer<typeof dashboardPluginItemSchema>;
