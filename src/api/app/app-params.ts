import { z } from 'zod';

export const appParamsSchema = z.object({ baseId: z.string(), appId: z.string() });

/** For the routes whose ids the document explains. */
export const projectParamsSchema = z.object({ baseId: z.string().meta({ description: 'Project ID' }) });
export const projectAppParamsSchema = projectParamsSchema.extend({
  appId: z.string().meta({ description: 'App ID' }),
});
