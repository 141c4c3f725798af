import { useEffect } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { useReducedMotion } from 'react-native-reanimated';

import { CHAT_STARTER_CARD_COUNT, type IChatStarterCard } from '@/api/chat/get-chat-starters';
import { Pressable } from '@/device/views/pressable';
import { track } from '@/shell/telemetry/track';
import { Icon } from '@/ui/icons/icon';
import type { IconName } from '@/ui/icons/icon-names';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import type { StarterSurface } from './starter-surface';
import type { Deck } from './use-starters';

interface StarterDeckProps extends Deck {
  surface: StarterSurface;
  onPick: (card: IChatStarterCard) => void;
}

/** The suggestions of a new chat. */
export function StarterDeck({ cards, loading, surface, source, onPick }: StarterDeckProps) {
  const count = cards.length;
  useEffect(() => {
    if (!loading && count > 0) track('starter_deck_shown', { surface, source, cards: count });
  }, [count, loading, source, surface]);

  const pick = (card: IChatStarterCard, index: number) => {
    track('starter_card_tapped', { surface, source, kind: card.kind, index });
    onPick(card);
  };

  return (
    <View style={styles.deck}>
      {loading
        ? Array.from({ length: CHAT_STARTER_CARD_COUNT }, (_, index) => <SkeletonCard key={index} />)
        : cards.map((card, index) => <StarterCard key={index} card={card} onPress={() => pick(card, index)} />)}
    </View>
  );
}

const icons: Record<string, IconName> = { pull: 'globe', automation: 'bolt', app: 'app', routine: 'clock' };

function StarterCard({ card: { kind, title, subtitle }, onPress }: { card: IChatStarterCard; onPress: () => void }) {
  const { colors } = useTheme();
  return (
    <Pressable
      role="button"
      aria-label={title}
      onPress={onPress}
      style={({ pressed }) => [
        styles.card,
        { borderColor: colors.border, backgroundColor: pressed ? colors.surfaceRaised : 'transparent' },
      ]}
    >
      <Icon name={icons[kind] ?? 'globe'} size={20} color={colors.muted} />
      <View style={styles.texts}>
        <Text numberOfLines={2} style={{ color: colors.text, fontSize: fontSize.small, fontWeight: '600' }}>
          {title}
        </Text>
        {subtitle ? (
          <Text numberOfLines={1} style={{ color: colors.muted, fontSize: fontSize.caption }}>
            {subtitle}
          </Text>
        ) : null}
      </View>
      <Icon name="plus" size={16} color={colors.muted} />
    </Pressable>
  );
}

const pulse = {
  animationName: { from: { opacity: 0.4 }, to: { opacity: 1 } },
  animationDuration: 900,
  animationTimingFunction: 'ease-in-out',
  animationDirection: 'alternate',
  animationIterationCount: 'infinite',
} as const;

function SkeletonCard() {
  const { colors } = useTheme();
  const still = useReducedMotion();
  const bar = [styles.bar, { backgroundColor: colors.surfaceRaised }];
  return (
    <Animated.View aria-hidden style={[styles.card, { borderColor: colors.border }, !still && pulse]}>
      <View style={[styles.texts, styles.bars]}>
        <View style={[bar, { width: '52%' }]} />
        <View style={[bar, { width: '78%' }]} />
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  deck: { gap: spacing.sm },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    minHeight: 60,
    padding: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.lg,
  },
  texts: { flex: 1, gap: 2 },
  bars: { gap: spacing.sm },
  bar: { height: 11, borderRadius: radius.sm },
});
