import { useTranslation } from 'react-i18next';

import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

import { runDividers } from './run-dividers';

const TIME = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const;

/** How a chat looks in which a routine speaks with everybody of the base: by runs, and under its own name. */
export function useRoutineLook(messages: ChatUIMessage[], routineId: string | undefined, name: string) {
  const { language } = useTranslation().i18n;
  if (!routineId) return {};
  return {
    shared: true,
    assistantName: name,
    principal: { principalType: AiAgentSandboxPrincipalType.Routine, principalId: routineId },
    turnDividers: runDividers(messages, (createdAt) => new Date(createdAt).toLocaleString(language, TIME)),
  };
}
