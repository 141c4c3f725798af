import type { ComponentProps } from 'react';

import { useChatLinkHandler } from './use-chat-link-handler';
import { useResourceNames } from './use-resource-names';
import type { ChatSession } from '../session/use-chat-session';
import { ChatView } from '../timeline/chat-view';

interface SessionViewProps extends Omit<ComponentProps<typeof ChatView>, 'onLinkPress' | 'resolveResourceName'> {
  session: ChatSession;
  baseId: string;
  /** Shows no card for what the agent waits for. */
  hidesGates?: boolean;
}

/** The conversation of a session, with all that can be done in it. */
export function SessionView({ session, hidesGates, ...view }: SessionViewProps) {
  const { messages, openSandboxPath } = session;
  const onLinkPress = useChatLinkHandler({ openPath: view.onOpenPath, openSandboxPath });
  const resolveResourceName = useResourceNames(view.baseId, messages);
  return (
    <ChatView
      {...view}
      session={hidesGates ? { ...session, answer: undefined, resolveGate: undefined } : session}
      onLinkPress={onLinkPress}
      resolveResourceName={resolveResourceName}
    />
  );
}
