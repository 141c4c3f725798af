import { useFocusEffect } from 'expo-router';
import { useCallback, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';

import type { SendOutcome } from '@/chat/session/session-state';
import { ChatView } from '@/chat/timeline/chat-view';
import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import type { ComposerHandle } from '@/composer/composer';
import { aimDraft, type ComposerDraft, offerText } from '@/composer/drafts/composer-draft';
import type { Sending } from '@/composer/drafts/send-draft';
import { hasKeys } from '@/device/keyboard/keyboard';
import { explainError } from '@/shell/explain-error';
import { useChromeInsets } from '@/ui/chrome/chrome-insets';
import { PageTop } from '@/ui/chrome/page-top';
import { spacing } from '@/ui/theme';

import { BasePickerSheet } from './base-picker-sheet';
import { NewChatHero } from './new-chat-hero';
import { StarterDeck } from './starters/starter-deck';
import type { StarterSurface } from './starters/starter-surface';
import { useSettledDeck } from './starters/use-settled-deck';
import { useStarters } from './starters/use-starters';
import type { useChosenBase } from './use-chosen-base';

interface HeroPageProps {
  surface: StarterSurface;
  choice: ReturnType<typeof useChosenBase>;
  draft: ComposerDraft;
  /** The card that the message began with. */
  starterTitle?: string;
  onStarterTitle: (title?: string) => void;
  /** The first message, while its chat is being made. */
  underWay?: string;
  /** Why the last message has come back. */
  refusal?: ChatErrorInfo;
  onSend: (message: string, sending: Sending) => Promise<SendOutcome>;
}

const VARIANTS = { all: 'chat', apps: 'app', routines: 'routine' } as const;

/** The new-chat screen before its first message. */
export function HeroPage({
  surface,
  choice: { base, spaceId, isMissing, error, readAgain, pick },
  draft,
  starterTitle,
  onStarterTitle,
  underWay,
  refusal,
  onSend,
}: HeroPageProps) {
  const { t } = useTranslation();
  const { top, bottom } = useChromeInsets();
  const composer = useRef<ComposerHandle>(null);
  const [picksBase, setPicksBase] = useState(false);
  const creating = underWay !== undefined;
  const variant = VARIANTS[surface];
  const title = variant === 'chat' ? t('chat.untitled') : t(`home.starters.title.${variant}`);

  // No card moves under the hand of a user who is about to write.
  const isWriting = useStore(draft, ({ text }) => text !== '') || creating || starterTitle !== undefined;
  const deck = useSettledDeck(useStarters(base?.id, surface), isWriting, base?.id);

  const baseId = base?.id;
  // Another new chat, which has lain over this one, may have taken the draft to its own project.
  useFocusEffect(
    useCallback(() => {
      if (baseId) aimDraft(draft, baseId);
    }, [draft, baseId]),
  );

  return (
    <>
      <PageTop title={title} subtitle={base?.name} />
      <ChatView
        hosted
        topInset={top}
        bottomInset={bottom}
        baseId={base?.id}
        session={{
          // The message shows at once, also on a slow line where its chat takes a while to be made.
          messages: creating ? [{ id: 'first', role: 'user', parts: [{ type: 'text', text: underWay }] }] : [],
          status: creating ? 'submitted' : 'ready',
          error: error ? { title: t('common.error'), description: explainError(error, t), retryable: true } : refusal,
          retry: async () => readAgain(),
          send: onSend,
          stop: async () => {},
        }}
        readOnly={!base || creating}
        draft={draft}
        composerRef={composer}
        emptyState={
          <View style={styles.welcome}>
            <NewChatHero
              variant={variant}
              baseName={base?.name}
              baseIcon={base?.icon ?? undefined}
              onPickBase={() => setPicksBase(true)}
            />
            {!isMissing && (
              <StarterDeck
                {...deck}
                surface={surface}
                onPick={(card) => {
                  onStarterTitle(card.title);
                  offerText(draft, card.prompt);
                  // By then the field shows the words, and so it scrolls to their end.
                  if (hasKeys()) setTimeout(() => composer.current?.focus());
                }}
              />
            )}
          </View>
        }
      />
      <BasePickerSheet
        visible={picksBase}
        spaceId={spaceId}
        selectedId={base?.id}
        onClose={() => setPicksBase(false)}
        onPick={({ id }) => {
          if (id === base?.id) return;
          pick(id);
          onStarterTitle(undefined);
        }}
      />
    </>
  );
}

const styles = StyleSheet.create({
  welcome: {
    flexGrow: 1,
    justifyContent: 'center',
    alignSelf: 'center',
    width: '100%',
    maxWidth: 600,
    padding: spacing.lg,
  },
});
