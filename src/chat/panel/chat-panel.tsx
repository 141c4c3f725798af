import { type ReactNode, useEffect, useEffectEvent } from 'react';
import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import type { GestureType } from 'react-native-gesture-handler';

import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import type { ComposerDraft } from '@/composer/drafts/composer-draft';

import { ChatPanelHeader } from './chat-panel-header';
import { SessionView } from './session-view';
import { useOpenChat } from './use-open-chat';
import { usePanelPresence } from '../page/use-chat-presence';

interface ChatPanelProps {
  baseId: string;
  baseName?: string;
  chat: { id: string; name?: string };
  /** Given for the chat that builds an app. */
  endpoints?: ChatEndpoints;
  /** What is typed, when that is not the chat's own draft. */
  composerDraft?: ComposerDraft;
  composerPlaceholder?: string;
  /** The panel is shown and in use. */
  active: boolean;
  /** Whether the agent waits for an answer of the user. */
  onAwaitsUser?: (awaits: boolean) => void;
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
  composerDraft,
  composerPlaceholder,
  active,
  onAwaitsUser,
  headerGesture,
  headerAccessory,
  headerInset,
  ...view
}: ChatPanelProps) {
  const { t } = useTranslation();
  const open = useOpenChat({ baseId, chatId: chat.id, endpoints, active, draft: composerDraft });
  usePanelPresence(active ? chat.id : undefined);
  const { busy, awaitsUser } = open.session;
  const tellAwaitsUser = useEffectEvent((awaits: boolean) => onAwaitsUser?.(awaits));
  useEffect(() => tellAwaitsUser(awaitsUser), [awaitsUser]);

  return (
    <View style={{ flex: 1 }}>
      <ChatPanelHeader
        title={chat.name || t('chat.untitled')}
        subtitle={baseName}
        busy={busy}
        awaitsUser={awaitsUser}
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
      />
    </View>
  );
}
