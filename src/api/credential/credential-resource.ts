import { z } from 'zod';

import { credentialAliasSchema } from './credential-alias';
import { CredentialResourceType, credentialResourceTypeSchema } from './credential-type';
import { AiAgentSandboxPrincipalType } from '../chat/agent-sandbox-principal-type';

export const credentialResourceRefSchema = z.object({
  resourceType: credentialResourceTypeSchema,
  resourceId: z.string().min(1),
});
export type ICredentialResourceRef = z.infer<typeof credentialResourceRefSchema>;

/** Where to grant a credential. */
export const grantToSchema = credentialResourceRefSchema.extend({
  alias: credentialAliasSchema.optional(),
  replace: z.boolean().optional().meta({ description: 'Replace the grant that holds the alias on the resource' }),
});
export type IGrantTo = z.infer<typeof grantToSchema>;

/** The resource that an agent's sandbox works for. Sandboxes of people have none. */
export function credentialResourceOfPrincipal(
  principalType: `${AiAgentSandboxPrincipalType}`,
): CredentialResourceType | undefined {
  if (principalType === AiAgentSandboxPrincipalType.App) return CredentialResourceType.App;
  if (principalType === AiAgentSandboxPrincipalType.Routine) return CredentialResourceType.Routine;
}
