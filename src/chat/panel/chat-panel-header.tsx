import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { GestureDetector, type GestureType } from 'react-native-gesture-handler';

import { LiveDot } from '@/ui/live-dot';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface ChatPanelHeaderProps {
  title: string;
  subtitle?: string;
  /** The agent is at work. */
  busy?: boolean;
  /** The agent can't go on without the user. */
  awaitsUser?: boolean;
  /** Answers to a touch anywhere on the header. */
  gesture?: GestureType;
  /** For outside callers. */
  leading?: ReactNode;
  accessory?: ReactNode;
  /** More room on the left, in pixels. */
  inset?: number;
}

/** Stands above a chat that shares the window with something else. */
export function ChatPanelHeader({
  title,
  subtitle,
  busy = false,
  awaitsUser = false,
  gesture,
  leading,
  accessory,
  inset = 0,
}: ChatPanelHeaderProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const status = awaitsUser ? t('home.waitingInput') : busy && t('chatBar.generating');
  const caption = [subtitle, status].filter(Boolean).join(' · ');
  const header = (
    <View style={[styles.header, { paddingLeft: spacing.lg + inset, borderColor: colors.border }]}>
      {leading}
      <View style={styles.texts}>
        <Text role="heading" numberOfLines={1} style={[styles.title, { color: colors.text }]}>
          {title}
        </Text>
        {caption !== '' && (
          <View style={styles.line}>
            {status && <LiveDot breathing={!awaitsUser} color={awaitsUser ? colors.warning : undefined} />}
            <Text numberOfLines={1} style={[styles.caption, { color: colors.muted }]}>
              {caption}
            </Text>
          </View>
        )}
      </View>
      {accessory}
    </View>
  );
  return gesture ? <GestureDetector gesture={gesture}>{header}</GestureDetector> : header;
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: 56,
    paddingVertical: spacing.sm,
    paddingRight: spacing.lg,
    borderBottomWidth: StyleSheet.hairlineWidth,
  },
  texts: { flex: 1 },
  title: { fontSize: fontSize.body, fontWeight: '600' },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs + 2 },
  caption: { flexShrink: 1, fontSize: fontSize.caption },
});
