import { z } from 'zod';

import { AiAgentSandboxPrincipalType } from '../../chat/agent-sandbox-principal-type';

/** The processors, the memory and the disk space that a sandbox may have. */
export const SANDBOX_AGENT_RESOURCE_LIMITS = {
  cpu: { min: 1, max: 8, default: 2 },
  memory: { min: 1, max: 16, default: 4 },
  disk: { min: 1, max: 64, default: 15 },
} as const;

const { cpu, memory, disk } = SANDBOX_AGENT_RESOURCE_LIMITS;
const within = ({ min, max }: { min: number; max: number }) => z.number().min(min).max(max);

export const sandboxAgentResourcesSchema = z.object({
  cpu: within(cpu).default(cpu.default),
  memory: within(memory).default(memory.default),
  disk: within(disk).default(disk.default),
});

const overrideSchema = z
  .object({ cpu: within(cpu), memory: within(memory), disk: within(disk) })
  .partial()
  .optional();

/** Other resources for the sandboxes of users, apps, bots or routines. */
export const sandboxAgentResourceOverridesSchema = z.object({
  [AiAgentSandboxPrincipalType.User]: overrideSchema,
  [AiAgentSandboxPrincipalType.App]: overrideSchema,
  [AiAgentSandboxPrincipalType.Nuvikclaw]: overrideSchema,
  [AiAgentSandboxPrincipalType.Routine]: overrideSchema,
});
