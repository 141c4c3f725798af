/*
 * Draws one row of an app's version list, which becomes a radio button while the user is choosing
 * a version. The parent owns the choice and handles the press; the row derives its highlight,
 * spoken label and press handling from its props. Its only own state is the progress of the
 * sliding mark, which stays mounted in both modes so that it can animate out as well as in.
 */
import { useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import Animated, { interpolate, useAnimatedStyle, useSharedValue, withTiming } from 'react-native-reanimated';

import type { IAppVersionVo } from '@/api/app/code/get-app-version-history';
import { Pressable } from '@/device/views/pressable';
import { formatTime } from '@/shell/i18n/format-time';
import { formatDateTime } from '@/ui/format-date-time';
import { Icon } from '@/ui/icons/icon';
import { CHROME_TRANSITION } from '@/ui/motion';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useNow } from '@/ui/use-now';
import { withAlpha } from '@/ui/with-alpha';

/**
 * Half of this is the corner radius, so 22 gives a circle of radius 11. The slide opens to 34,
 * which leaves 12 between the mark and the text.
 */
const MARK = 22;

interface VersionRowProps {
  version: IAppVersionVo;
  current: boolean;
  published: boolean;
  /** The user is choosing a version to go back to, so the row can be picked. */
  selecting: boolean;
  /**
   * Sets the highlight and the checked state only while selecting, but the mark reads it in both
   * modes, so a tick stays drawn while the mark slides out.
   */
  selected: boolean;
  disabled: boolean;
  onPress: () => void;
}

export function VersionRow({ version, current, published, selecting, selected, disabled, onPress }: VersionRowProps) {
  const { t, i18n } = useTranslation();
  const { colors } = useTheme();
  const { description, createdTime } = version;
  const time = formatDateTime(createdTime, i18n.language, useNow());
  const name = `v${version.version}`;
  // While selecting, the highlight follows the pick: the current version loses it unless it is
  // also the selected one.
  const highlighted = selecting ? selected : current;
  // Conditions that don't hold leave falsy entries, which are filtered out before joining, so a
  // missing description adds no stray comma.
  const label = [
    name,
    current && t('app.current'),
    published && t('app.published'),
    description,
    formatTime(createdTime),
  ];
  return (
    <Pressable
      role={selecting ? 'radio' : undefined}
      aria-label={label.filter(Boolean).join(', ')}
      aria-checked={selecting ? selected : undefined}
      aria-disabled={selecting && disabled}
      tabIndex={selecting ? 0 : -1}
      onPress={selecting && !disabled ? onPress : undefined}
      style={({ pressed }) => [
        styles.row,
        (highlighted || (pressed && selecting)) && { backgroundColor: colors.surfaceRaised },
      ]}
    >
      <Mark shown={selecting} ticked={selected} />
      <View style={styles.body}>
        <View style={styles.line}>
          <Text numberOfLines={1} style={[styles.name, { color: colors.text }]}>
            {current ? `${name} · ${t('app.current')}` : name}
          </Text>
          {published && (
            <Text style={[styles.tag, { color: colors.success, backgroundColor: withAlpha(colors.success, 0.12) }]}>
              {t('app.published')}
            </Text>
          )}
          <Text style={[styles.time, { color: colors.muted }]}>{time}</Text>
        </View>
        {description ? (
          <Text numberOfLines={1} style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>
            {description}
          </Text>
        ) : null}
      </View>
    </Pressable>
  );
}

/** The mark of a row that can be picked. It slides in from the left. */
function Mark({ shown, ticked }: { shown: boolean; ticked: boolean }) {
  const { colors } = useTheme();
  // Starts at the end value, so a row mounted while selecting shows its mark at once instead of
  // sliding it in.
  const progress = useSharedValue(shown ? 1 : 0);
  // Timing runs from the present value, so switching modes halfway turns the movement round
  // without a jump.
  useEffect(() => progress.set(withTiming(shown ? 1 : 0, CHROME_TRANSITION)), [progress, shown]);
  // One progress value drives all three styles and keeps them in step: at 0.5 the width is 17, the
  // opacity 0.5 and the shift -6.
  const slide = useAnimatedStyle(() => ({
    width: interpolate(progress.get(), [0, 1], [0, 34]),
    opacity: progress.get(),
    transform: [{ translateX: interpolate(progress.get(), [0, 1], [-12, 0]) }],
  }));
  const look = ticked
    ? { backgroundColor: colors.tint, borderColor: colors.tint }
    : { borderColor: colors.borderStrong };
  return (
    <Animated.View style={[styles.slide, slide]}>
      <View style={[styles.mark, look]}>{ticked && <Icon name="check" size={14} color={colors.tintText} />}</View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 52,
    marginHorizontal: spacing.sm,
    paddingHorizontal: spacing.sm,
    paddingVertical: spacing.sm,
    borderRadius: radius.md,
    outlineOffset: -2,
  },
  slide: { overflow: 'hidden' },
  mark: {
    width: MARK,
    height: MARK,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 1.5,
    borderRadius: MARK / 2,
  },
  body: { flex: 1, gap: spacing.xxs },
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  name: { flexShrink: 1, fontSize: fontSize.body },
  tag: {
    paddingHorizontal: 6,
    paddingVertical: 1,
    borderRadius: 6,
    overflow: 'hidden',
    fontSize: fontSize.caption,
    fontWeight: '600',
  },
  time: { marginLeft: 'auto', fontSize: fontSize.caption },
});
