import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import type { AgentPrincipal } from '@/composer/skills/agent-principal';
import { useSessionStore } from '@/shell/session/session-store';
import { useStableHandler } from '@/ui/use-stable-handler';

import type { MessageHost } from './message-item';
import type { TurnHost } from './turn-row';

interface TurnHostOptions extends Omit<MessageHost, 'contextAppId'>, Omit<TurnHost, 'messages' | 'user'> {
  principal?: AgentPrincipal;
}

/** What all rows of the chat share. It stays the same object while a reply streams, whatever the screen hands in. */
export function useTurnHost({ principal, senders, streamingId, startedAt, ...messages }: TurnHostOptions): TurnHost {
  const user = useSessionStore((session) => session.user);
  const { baseId, shared, assistantName, filesClient, mediaTasks, resolveResourceName } = messages;
  const onRetry = useStableHandler(messages.onRetry);
  const onFeedback = useStableHandler(messages.onFeedback);
  const onOpenPath = useStableHandler(messages.onOpenPath);
  const onLinkPress = useStableHandler(messages.onLinkPress);
  const onOpenFile = useStableHandler(messages.onOpenFile);
  return {
    user: user && { id: user.id, name: user.name, avatar: user.avatar },
    senders,
    streamingId,
    startedAt,
    messages: {
      baseId,
      contextAppId: principal?.principalType === AiAgentSandboxPrincipalType.App ? principal.principalId : undefined,
      shared,
      assistantName,
      filesClient,
      mediaTasks,
      resolveResourceName,
      onRetry,
      onFeedback,
      onOpenPath,
      onLinkPress,
      onOpenFile,
    },
  };
}
