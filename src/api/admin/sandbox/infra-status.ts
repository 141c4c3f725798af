import { z } from 'zod';

/** What is checked one after the other on the way to the sandboxes. */
export const infraCheckLayerSchema = z.enum(['dns', 'connect', 'tls', 'auth', 'api', 'compat']);

/** Whether the sandboxes can be reached and do what they are needed for. */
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

/** How far the image of the agent has been fetched ahead. */
export const infraPreheatStatusSchema = z.object({
  state: z.enum(['idle', 'pending', 'ok', 'error', 'skipped', 'skipped-dev']),
  layer: infraCheckLayerSchema.optional(),
  message: z.string().optional(),
  image: z.string().optional(),
  attempts: z.number().optional(),
  checkedAt: z.string().optional(),
});
export type IInfraPreheatStatus = z.infer<typeof infraPreheatStatusSchema>;
