import { z } from 'zod';

/** What one installed plugin keeps; only the plugin itself knows what the keys mean. */
export const pluginInstallStorageSchema = z.record(z.string(), z.unknown());
export type IPluginInstallStorage = z.infer<typeof pluginInstallStorageSchema>;

/** Where the plugins of a dashboard or a panel stand. */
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
