import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { useShallow } from 'zustand/react/shallow';

import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { formatTime } from '@/shell/i18n/format-time';

import { runDividers } from './run-dividers';

const TIME = { month: 'short', day: 'numeric', hour: '2-digit', minute: '2-digit' } as const;
const NONE: ChatUIMessage[] = [];

/** How a chat looks in which a routine speaks with everybody of the base: by runs, and under its own name. */
export function useRoutineLook(messages: ChatUIMessage[], routineId: string | undefined, name: string) {
  const { language } = useTranslation().i18n;
  const starts = useShallow(runDividers)(routineId ? messages : NONE);
  // A growing reply begins no new run, so the labels stay the same object. A new object would draw the whole conversation
  // again at each step of the reply.
  const turnDividers = useMemo(() => {
    return new Map(Array.from(starts, ([key, start]) => [key, formatTime(start, language, TIME)]));
  }, [starts, language]);
  if (!routineId) return {};
  return {
    shared: true,
    assistantName: name,
    principal: { principalType: AiAgentSandboxPrincipalType.Routine, principalId: routineId },
    turnDividers,
  };
}
