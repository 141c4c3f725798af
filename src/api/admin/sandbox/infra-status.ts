import { z } from 'zod';

/** The steps of a connection to the sandboxes, in the order in which they are checked. */
export const infraCheckLayerSchema = z.enum(['dns', 'connect', 'tls', 'auth', 'api', 'compat']);

/** Whether the sandboxes can be reached and have all that is needed of them. */
export const infraMetaStatusSchema = z.object({
  state: z.enum(['pending', 'ok', 'error', 'unsupported', 'skipped']),
  layer: infraCheckLayerSchema.optional(),
  message: z.string().optional(),
  version: z.string().optional(),
  capabilities: z.array(z.string()).optional(),
  missingCapabilities: z.array(z.string()).optional(),
  opensandboxServerVersion: z.string().optional(),
  advisories: z.array(z.string()).optional(),
  checkedAt: z.string().optional(),
});

/** How far the download of the agent's image has come, which is made before a sandbox needs it. */
export const infraPreheatStatusSchema = z.object({
  state: z.enum(['idle', 'pending', 'ok', 'error', 'skipped', 'skipped-dev']),
  layer: infraCheckLayerSchema.optional(),
  message: z.string().optional(),
  image: z.string().optional(),
  attempts: z.number().optional(),
  checkedAt: z.string().optional(),
});
export type IInfraPreheatStatus = z.infer<typeof infraPreheatStatusSchema>;
