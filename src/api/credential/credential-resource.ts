import { z } from 'zod';

import { credentialAliasSchema } from './credential-alias';
import { CredentialResourceType, credentialResourceTypeSchema } from './credential-type';
import { AiAgentSandboxPrincipalType } from '../chat/agent-sandbox-principal-type';

export const credentialResourceRefSchema = z.object({
  resourceType: credentialResourceTypeSchema,
  resourceId: z.string().min(1),
});
export type ICredentialResourceRef = z.infer<typeof credentialResourceRefSchema>;

/** The resource that gets a credential, and the name that the credential has there. */
export const grantToSchema = credentialResourceRefSchema.extend({
  alias: credentialAliasSchema.optional(),
  replace: z.boolean().optional().meta({ description: 'Replace the grant that holds the alias on the resource' }),
});
export type IGrantTo = z.infer<typeof grantToSchema>;

/** The resource for which a sandbox works. The sandbox of a user has none. */
export function credentialResourceOfPrincipal(
  principalType: `${AiAgentSandboxPrincipalType}`,
): CredentialResourceType | undefined {
  if (principalType === AiAgentSandboxPrincipalType.App) return CredentialResourceType.App;
  if (principalType === AiAgentSandboxPrincipalType.Routine) return CredentialResourceType.Routine;
}
