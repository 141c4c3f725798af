import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { readTogether } from '@/device/reading-order';
import { Pressable } from '@/device/views/pressable';
import { BaseIcon } from '@/ui/base-icon';
import { control, radius, spacing, useTheme } from '@/ui/theme';

import type { RecommendedChat } from './recommendation-sections';
import { ChatRowBody, chatRowLayout, useRunTime } from '../chat-row/chat-row-body';
import { SectionTitle } from '../list/section-title';
import type { HomeModel } from '../model/home-model';
import { ROW_PRESS_DELAY_MS, type ScrollPressGuard } from '../scroll-press-guard';

export type RowActions = Pick<HomeModel, 'isUnread' | 'statusOf' | 'openChat' | 'prefetchChat'>;

interface RecommendationRowProps {
  item: RecommendedChat;
  actions: RowActions;
  pressGuard: ScrollPressGuard;
}

/** A recommended chat. The first one of a base stands under the name of that base. */
export function RecommendationRow({ item, actions, pressGuard }: RecommendationRowProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { chat, firstInProject, lastInProject } = item;
  const { isUnread, statusOf, openChat, prefetchChat } = actions;
  const base = { id: chat.baseId ?? '' };
  const time = useRunTime(chat, t);
  const facts = [chat.name || t('chat.untitled'), chat.baseName, isUnread(chat) && t('home.unread'), time];

  return (
    <View style={[styles.item, lastInProject && styles.last]}>
      {firstInProject && (
        <View role="heading" style={styles.project}>
          <SectionTitle
            icon={<BaseIcon icon={chat.baseIcon} size={16} containerSize={24} color={colors.muted} />}
            title={chat.baseName ?? ''}
          />
        </View>
      )}
      <Pressable
        role="button"
        aria-label={facts.filter(Boolean).join(', ')}
        unstable_pressDelay={ROW_PRESS_DELAY_MS}
        onPressIn={({ nativeEvent }) => {
          if (pressGuard.canPress(nativeEvent)) prefetchChat(base, chat);
        }}
        onPress={({ nativeEvent }) => {
          if (pressGuard.canPress(nativeEvent)) openChat(base, chat);
        }}
        style={({ pressed }) => [styles.row, pressed && { backgroundColor: colors.surfaceRaised }]}
      >
        <ChatRowBody chat={chat} status={statusOf(chat)} showTime />
      </Pressable>
      {!lastInProject && <View style={[styles.separator, { backgroundColor: colors.border }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  item: { marginHorizontal: spacing.sm },
  last: { marginBottom: spacing.lg },
  project: { ...readTogether, paddingHorizontal: spacing.sm },
  row: {
    ...chatRowLayout,
    minHeight: control.button,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.xs,
    borderRadius: radius.md,
  },
  separator: { height: StyleSheet.hairlineWidth, marginLeft: spacing.sm + control.icon + spacing.md },
});
