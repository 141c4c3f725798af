import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { GlassSurface, glassStyles } from './glass';
import { feedbackColors, fontSize, radius, spacing } from './theme';
import { withAlpha } from './with-alpha';

interface FeedbackNoticeProps {
  message: string;
  /** Stands before the message. */
  icon?: ReactNode;
  compact?: boolean;
  tone?: 'neutral' | 'error';
  /** Puts the notice away. Assistive technology is offered this; a swipe or a tap is the caller's to watch for. */
  onDismiss?: () => void;
}

/** Draws the card alone. The caller decides when and where it shows, and for how long. */
export function FeedbackNotice({ message, icon, compact = false, tone = 'neutral', onDismiss }: FeedbackNoticeProps) {
  const { t } = useTranslation();
  const isError = tone === 'error';
  return (
    <View style={styles.room}>
      <View
        accessible
        role="alert"
        aria-label={message}
        aria-live="polite"
        accessibilityActions={onDismiss && [{ name: 'dismiss', label: t('common.close') }]}
        onAccessibilityAction={onDismiss}
        onAccessibilityEscape={onDismiss}
        style={styles.frame}
      >
        <GlassSurface
          colorScheme="light"
          tintColor={withAlpha(feedbackColors.background, 0.8)}
          style={[glassStyles.shape, styles.card, { paddingVertical: compact ? spacing.sm : spacing.md }]}
          fallbackStyle={{ backgroundColor: withAlpha(feedbackColors.background, isError ? 1 : 0.94) }}
        >
          {/* The frame keeps a long message from squeezing the icon. */}
          {icon && <View>{icon}</View>}
          <Text style={[styles.message, { color: isError ? feedbackColors.danger : feedbackColors.text }]}>
            {message}
          </Text>
        </GlassSurface>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  // A phone would draw the card wider than a centred place that is narrower than the card may be.
  room: { maxWidth: '100%', pointerEvents: 'none' },
  frame: {
    maxWidth: 480,
    borderRadius: radius.md,
    boxShadow: `0 6px 16px ${withAlpha(feedbackColors.shadow, 0.14)}`,
  },
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    paddingHorizontal: spacing.lg,
    borderWidth: StyleSheet.hairlineWidth,
    borderColor: withAlpha(feedbackColors.background, 0.8),
    borderRadius: radius.md,
  },
  message: { flexShrink: 1, fontSize: fontSize.small, lineHeight: 21 },
});
