import { z } from 'zod';

/** Some paths have `{id}` for the dashboard, and others `{dashboardId}`. */
export const dashboardByIdParamsSchema = z.object({ baseId: z.string(), id: z.string() });
export const dashboardParamsSchema = z.object({ baseId: z.string(), dashboardId: z.string() });

export const dashboardPluginParamsSchema = dashboardParamsSchema.extend({ pluginInstallId: z.string() });
