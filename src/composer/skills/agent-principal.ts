import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import { SkillScopeType } from '@/api/skill/skill-scope';

/** For whom a chat's agent works, if not for the user: an app or a routine. */
export interface AgentPrincipal {
  principalType: AiAgentSandboxPrincipalType;
  principalId: string;
}

const scopes = {
  [AiAgentSandboxPrincipalType.User]: SkillScopeType.User,
  [AiAgentSandboxPrincipalType.App]: SkillScopeType.App,
  [AiAgentSandboxPrincipalType.Nuvikclaw]: SkillScopeType.Nuvikclaw,
  [AiAgentSandboxPrincipalType.Routine]: SkillScopeType.Routine,
} as const;

/** Whose skills the agent has. */
export const skillScopeOfPrincipal = (principal?: AgentPrincipal) =>
  principal
    ? { scopeType: scopes[principal.principalType], scopeId: principal.principalId }
    : { scopeType: SkillScopeType.User as const };
