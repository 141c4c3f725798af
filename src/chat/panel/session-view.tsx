import type { ComponentProps } from 'react';

import { useChatLinkHandler } from './use-chat-link-handler';
import { useResourceNames } from './use-resource-names';
import type { ChatSession } from '../session/use-chat-session';
import { ChatView } from '../timeline/chat-view';

type ViewProps = ComponentProps<typeof ChatView>;

/** What a session does not know. */
interface SessionViewProps
  extends
    Pick<ViewProps, 'draft' | 'onTextChange' | 'onTokensChange' | 'composerPlaceholder' | 'emptyState' | 'readOnly'>,
    Pick<ViewProps, 'topInset' | 'bottomInset' | 'hosted' | 'hostSlot' | 'keyboardAvoided'>,
    Pick<ViewProps, 'principal' | 'shared' | 'assistantName' | 'turnDividers' | 'onOpenPath' | 'onClear'> {
  session: ChatSession;
  baseId: string;
  /** Shows no card for what the agent waits for. */
  hidesGates?: boolean;
}

/** The conversation of a session, with all that can be done in it. */
export function SessionView({ session, onOpenPath, hidesGates, ...view }: SessionViewProps) {
  const { messages, openSandboxPath } = session;
  const onLinkPress = useChatLinkHandler({ openPath: onOpenPath, openSandboxPath });
  const resolveResourceName = useResourceNames(view.baseId, messages);
  return (
    <ChatView
      {...view}
      messages={messages}
      status={session.status}
      startedAt={session.startedAt}
      loading={session.loading}
      seeding={session.seeding}
      error={session.error}
      recovery={session.recovery}
      queue={session.queue}
      model={session.model}
      senders={session.senders}
      mediaTasks={session.mediaTasks}
      filesClient={session.files}
      hasOlder={session.hasOlder}
      loadingOlder={session.loadingOlder}
      resolveResourceName={resolveResourceName}
      onLinkPress={onLinkPress}
      onOpenPath={onOpenPath}
      onSend={session.send}
      onStop={session.stop}
      onRetry={session.retry}
      onFeedback={session.feedback}
      onOpenFile={session.openFile}
      onLoadOlder={session.loadOlder}
      pendingQuestion={session.pendingQuestion}
      answering={session.answering}
      onAnswer={hidesGates ? undefined : session.answer}
      pendingConnect={session.pendingConnect}
      pendingCredential={session.pendingCredential}
      pendingGoogleSheetPick={session.pendingGoogleSheetPick}
      onResolveGate={hidesGates ? undefined : session.resolveGate}
    />
  );
}
