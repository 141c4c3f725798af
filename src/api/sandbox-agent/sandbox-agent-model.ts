import { z } from 'zod';

/** A model that the sandbox agent can run on. */
export const sandboxAgentModelSchema = z.object({ id: z.string(), name: z.string() });
export type ISandboxAgentModel = z.infer<typeof sandboxAgentModelSchema>;
