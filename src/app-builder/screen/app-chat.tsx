import { useIsFocused } from 'expo-router';
import { useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';

import { AiAgentSandboxPrincipalType } from '@/api/chat/agent-sandbox-principal-type';
import { useChatPresence } from '@/chat/page/use-chat-presence';
import { ChatPanelHeader } from '@/chat/panel/chat-panel-header';
import { SessionView } from '@/chat/panel/session-view';
import { useOpenChat } from '@/chat/panel/use-open-chat';
import { useLinkedText } from '@/chat/use-linked-text';
import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import { NewChatHero } from '@/new-chat/new-chat-hero';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';

interface AppChatProps {
  baseId: string;
  appId: string;
  activityName: string;
  /** The endpoints of the chat. For other endpoints the component has to be created anew. */
  endpoints: ChatEndpoints;
  /** Whether the user sees the chat. */
  active: boolean;
  /** A text from the address of the screen. It's put into the composer, and only the user sends it. */
  linkedText?: string;
  /** Called when the text from the address stands in the composer. */
  onTextTaken: () => void;
  onOpenPath: (path: string) => void;
  /**
   * Called with the id of the newest message as well: a short request of a colleague may begin and end without being
   * noticed here.
   */
  onProgress: (busy: boolean, newestId?: string) => void;
  /** Whether the agent waits for an answer of the user. */
  onAwaitsUser: (awaits: boolean) => void;
  onClear: () => Promise<unknown>;
  /** The title above the chat, when it has a column of its own. */
  column?: { title: string; subtitle: string; inset: number };
}

/** The chat with the agent that builds an app. */
export function AppChat(props: AppChatProps) {
  const { baseId, appId, endpoints, activityName, column, linkedText } = props;
  const { t } = useTranslation();
  const { top, bottom } = useChromeInsets();
  const isFocused = useIsFocused();
  const active = isFocused && props.active;
  const { session, draft } = useOpenChat({
    baseId,
    chatId: endpoints.chatId,
    endpoints,
    active,
    covered: !isFocused,
  });
  useLinkedText(draft, linkedText);
  useChatPresence(active ? endpoints.chatId : undefined);

  const noteTaken = useEffectEvent(props.onTextTaken);
  useEffect(() => noteTaken(), []);
  const tellProgress = useEffectEvent(props.onProgress);
  const { busy, messages, awaitsUser } = session;
  const newestId = messages.at(-1)?.id;
  useEffect(() => tellProgress(busy, newestId), [busy, newestId]);
  const tellAwaitsUser = useEffectEvent(props.onAwaitsUser);
  useEffect(() => tellAwaitsUser(awaitsUser), [awaitsUser]);

  const place = column ? {} : { hosted: true, hostSlot: 'chat', topInset: top, bottomInset: bottom };
  return (
    <>
      {column && <ChatPanelHeader {...column} busy={busy} awaitsUser={awaitsUser} />}
      <SessionView
        {...place}
        session={session}
        baseId={baseId}
        draft={draft}
        principal={{ principalType: AiAgentSandboxPrincipalType.App, principalId: appId }}
        shared
        assistantName={t('chat.appBuilder')}
        emptyState={<NewChatHero variant="app" baseName={activityName} locked />}
        onOpenPath={props.onOpenPath}
        onClear={props.onClear}
      />
    </>
  );
}
