import { use } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { FadeIn, FadeOut, useAnimatedStyle } from 'react-native-reanimated';
import { useStore } from 'zustand';

import { ExitView } from '@/device/views/exit-view';
import { Icon } from '@/ui/icons/icon';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { insertionLine } from './drop';
import type { Lift } from './lift';
import type { Grip } from './use-drag';
import { ChatRowBody, chatRowLayout } from '../chat-row/chat-row-body';
import { BaseTitle } from '../list/base-header-row';
import { PageHostContext } from '../list/page-host';

const DROP_ZONE_FADE_MS = 120;
const LINE = 2;

/** Draws the dragged row over the list, and a line at the place that it would take. */
export function RowDragLayer({ grip: { store, offset } }: { grip: Grip }) {
  const lift = useStore(store, (state) => state.lift);
  return lift && <HeldRow lift={lift} offset={offset} />;
}

function HeldRow({ lift, offset }: { lift: Lift; offset: Grip['offset'] }) {
  const { colors } = useTheme();
  const { statusOf } = use(PageHostContext)!;
  const follow = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const { row, slots, index, target, zone, landing } = lift;
  const ghost = { top: slots[index].y, minHeight: row.height, backgroundColor: colors.surfaceRaised };
  return (
    <View style={styles.layer}>
      {zone && !landing && <DropZone lift={lift} y={zone.y} height={zone.height} />}
      {target !== undefined && !landing && (
        <View style={[styles.line, { top: insertionLine(slots, target) - LINE / 2, backgroundColor: colors.accent }]} />
      )}
      <Animated.View style={[styles.ghost, ghost, { borderColor: colors.border }, follow]}>
        {row.kind === 'base' ? (
          <BaseTitle base={row.base} />
        ) : (
          <ChatRowBody chat={row.chat} status={statusOf(row.chat)} showTime={row.chat.isRoutine} />
        )}
      </Animated.View>
    </View>
  );
}

/** Where a chat is dropped to pin it, or to take its pin off. */
function DropZone({ lift: { row, overZone }, y, height }: { lift: Lift; y: number; height: number }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const pinned = row.kind === 'chat' && row.chat.pinned;
  const color = overZone ? colors.accent : colors.muted;
  const look = {
    borderColor: overZone ? colors.accent : colors.border,
    backgroundColor: overZone ? colors.surfaceRaised : colors.surface,
  };
  return (
    <ExitView
      entering={FadeIn.duration(DROP_ZONE_FADE_MS)}
      exiting={FadeOut.duration(DROP_ZONE_FADE_MS)}
      style={[styles.zone, { top: y, height }, look]}
    >
      <Icon name={pinned ? 'pinOff' : 'pin'} size={22} color={color} />
      <Text style={{ color, fontSize: fontSize.small }}>{t(pinned ? 'home.dropToUnpin' : 'home.dropToPin')}</Text>
    </ExitView>
  );
}

const styles = StyleSheet.create({
  layer: { position: 'absolute', inset: 0, pointerEvents: 'none' },
  line: { position: 'absolute', left: spacing.lg, right: spacing.lg, height: LINE, borderRadius: LINE / 2 },
  ghost: {
    position: 'absolute',
    left: spacing.sm,
    right: spacing.sm,
    ...chatRowLayout,
    paddingHorizontal: spacing.sm,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: 10,
    boxShadow: '0 6px 16px rgba(0, 0, 0, 0.18)',
  },
  zone: {
    position: 'absolute',
    left: spacing.lg,
    right: spacing.lg,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.sm,
    borderWidth: 1.5,
    borderStyle: 'dashed',
    borderRadius: radius.lg,
  },
});
