import { z } from 'zod';

export const appParamsSchema = z.object({ baseId: z.string(), appId: z.string() });

/** The same path parameters with a description in the API document. */
export const projectParamsSchema = z.object({ baseId: z.string().meta({ description: 'Project ID' }) });
export const projectAppParamsSchema = projectParamsSchema.extend({
  appId: z.string().meta({ description: 'App ID' }),
});
