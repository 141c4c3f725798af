import { type ReactNode, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import type { GestureType } from 'react-native-gesture-handler';

import { isBusyStatus } from '@/chat-core/live-reply';
import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import type { ComposerToken } from '@/composer/marker/composer-token';
import { usePrefs } from '@/shell/prefs';

import { ChatPanelHeader } from './chat-panel-header';
import { SessionView } from './session-view';
import { useHandedDraft } from './use-handed-draft';
import { useKeptDraft } from './use-kept-draft';
import { useReadReplies } from './use-read-replies';
import { useChatSession } from '../session/use-chat-session';

interface ChatPanelProps {
  baseId: string;
  baseName?: string;
  chat: { id: string; name?: string };
  /** Of the chat that builds an app. */
  endpoints?: ChatEndpoints;
  /** A text to send, once. */
  draft?: string;
  onDraftSent?: () => void;
  /** Stands in the composer at first, in place of what was typed in this chat before. */
  initialText?: string;
  initialTokens?: ComposerToken[];
  onTextChange?: (text: string) => void;
  onTokensChange?: (tokens: ComposerToken[]) => void;
  composerPlaceholder?: string;
  /** The panel is shown and in use. */
  active: boolean;
  onOpenPath?: (path: string) => void;
  headerGesture?: GestureType;
  headerAccessory?: ReactNode;
  headerInset?: number;
  /** The host keeps the panel clear of the keyboard. */
  keyboardAvoided?: boolean;
}

/** A whole chat in a box. */
export function ChatPanel({
  baseId,
  baseName,
  chat,
  endpoints,
  draft,
  onDraftSent,
  initialText,
  initialTokens,
  onTextChange,
  onTokensChange,
  composerPlaceholder,
  active,
  headerGesture,
  headerAccessory,
  headerInset,
  ...view
}: ChatPanelProps) {
  const { t } = useTranslation();
  const session = useChatSession(baseId, chat.id, endpoints);
  const kept = useKeptDraft(endpoints?.key ?? `base:${baseId}:${chat.id}`, {
    text: initialText,
    tokens: initialTokens,
  });
  const busy = isBusyStatus(session.status);

  useReadReplies(baseId, chat.id, busy, active);
  useEffect(() => {
    if (active && !busy) usePrefs.getState().markChatOpened(chat.id);
  }, [active, busy, chat.id]);

  useHandedDraft({
    draft,
    ready: !session.loading,
    send: session.send,
    onSent: onDraftSent,
    giveBack: kept.giveBack,
  });

  return (
    <View style={{ flex: 1 }}>
      <ChatPanelHeader
        title={chat.name || t('chat.untitled')}
        subtitle={baseName}
        busy={busy}
        gesture={headerGesture}
        accessory={headerAccessory}
        inset={headerInset}
      />
      <SessionView
        {...view}
        composerPlaceholder={composerPlaceholder ?? t('chatBar.continue')}
        session={session}
        baseId={baseId}
        hidesGates={!active}
        draft={kept.draft}
        onTextChange={(text) => {
          kept.onTextChange(text);
          onTextChange?.(text);
        }}
        onTokensChange={(tokens) => {
          kept.onTokensChange(tokens);
          onTokensChange?.(tokens);
        }}
      />
    </View>
  );
}
