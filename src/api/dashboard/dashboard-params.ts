import { z } from 'zod';

/** The paths name a dashboard in two ways. */
export const dashboardByIdParamsSchema = z.object({ baseId: z.string(), id: z.string() });
export const dashboardParamsSchema = z.object({ baseId: z.string(), dashboardId: z.string() });

export const dashboardPluginParamsSchema = dashboardParamsSchema.extend({ pluginInstallId: z.string() });
