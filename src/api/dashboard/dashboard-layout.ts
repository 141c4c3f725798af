import { z } from 'zod';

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
