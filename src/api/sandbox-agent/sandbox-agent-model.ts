import { z } from 'zod';

/** A model with which the sandbox agent can work. */
export const sandboxAgentModelSchema = z.object({ id: z.string(), name: z.string() });
export type ISandboxAgentModel = z.infer<typeof sandboxAgentModelSchema>;
