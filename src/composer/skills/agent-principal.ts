import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import { SkillScopeType } from '@/api/skill/skill-scope';

/** Whom a chat's agent works for, when that is not the user. */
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
