import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import type { GestureType } from 'react-native-gesture-handler';

import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import type { ComposerToken } from '@/composer/marker/composer-token';

import { ChatPanelHeader } from './chat-panel-header';
import { SessionView } from './session-view';
import { useOpenChat } from './use-open-chat';
import { usePanelPresence } from '../page/use-chat-presence';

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
  const open = useOpenChat({
    baseId,
    chatId: chat.id,
    endpoints,
    active,
    seed: { text: initialText, tokens: initialTokens },
    handed: draft,
    onHandedSent: onDraftSent,
  });
  usePanelPresence(active ? chat.id : undefined);

  return (
    <View style={{ flex: 1 }}>
      <ChatPanelHeader
        title={chat.name || t('chat.untitled')}
        subtitle={baseName}
        busy={open.session.busy}
        gesture={headerGesture}
        accessory={headerAccessory}
        inset={headerInset}
      />
      <SessionView
        {...view}
        composerPlaceholder={composerPlaceholder ?? t('chatBar.continue')}
        session={open.session}
        baseId={baseId}
        hidesGates={!active}
        draft={open.draft}
        onTextChange={onTextChange}
        onTokensChange={onTokensChange}
      />
    </View>
  );
}
