import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import type { AgentPrincipal } from '@/composer/skills/agent-principal';
import { useSessionStore } from '@/shell/session/session-store';
import { useStableHandler } from '@/ui/use-stable-handler';

import type { MessageHost } from './message-item';
import type { TurnHost } from './turn-row';
import type { ShownSession } from '../session/use-chat-session';

interface TurnHostOptions extends Pick<
  MessageHost,
  'baseId' | 'shared' | 'assistantName' | 'resolveResourceName' | 'onOpenPath' | 'onLinkPress'
> {
  session: ShownSession;
  streamingId?: string;
  principal?: AgentPrincipal;
}

/** What all rows of the chat share. It stays the same object while a reply streams, whatever the screen hands in. */
export function useTurnHost({ session, streamingId, principal, ...host }: TurnHostOptions): TurnHost {
  const user = useSessionStore(({ user }) => user);
  const { senders, startedAt, files, mediaTasks } = session;
  const { baseId, shared, assistantName, resolveResourceName } = host;
  const onRetry = useStableHandler(session.retry);
  const onFeedback = useStableHandler(session.feedback);
  const onOpenFile = useStableHandler(session.openFile);
  const onOpenPath = useStableHandler(host.onOpenPath);
  const onLinkPress = useStableHandler(host.onLinkPress);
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
      filesClient: files,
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
