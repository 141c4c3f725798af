import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { chosen } from '@/device/chosen';
import { mouseAndKeys } from '@/device/mouse-and-keys';
import { NameLine } from '@/device/views/name-line';
import { Pressable } from '@/device/views/pressable';

import { Icon } from '../icons/icon';
import { useOnCard } from '../on-card';
import { Switch } from '../switch';
import { control, fontSize, spacing, useTheme } from '../theme';
import { useFontScale, useLargeText } from '../use-large-text';

interface ListRowProps {
  title: string;
  isFileName?: boolean;
  subtitle?: ReactNode;
  /** Limits a text subtitle. */
  subtitleLines?: number;
  /** Shrinks a text subtitle before any of it is cut. */
  fitSubtitle?: boolean;
  /** Limits the title. Large text may take twice as many. */
  numberOfLines?: number;
  leading?: ReactNode;
  trailing?: ReactNode;
  /** Lays the row out as for large text: with more lines, and `trailing` below them where it would leave them no room. */
  roomy?: boolean;
  chevron?: boolean;
  onPress?: () => void;
  onLongPress?: () => void;
  /** Can't be pressed now. Assistive technology tells so. */
  disabled?: boolean;
  destructive?: boolean;
  /** The one of several that is chosen. */
  selected?: boolean;
  /** Makes the row a switch, which is on or off. `onPress` turns it. */
  switchedOn?: boolean;
  accessibilityHint?: string;
  compact?: boolean;
  /** "menu" is the form of the entries in menu sheets. */
  variant?: 'default' | 'menu';
  /** False for a row inside a button, which screen readers read out as a whole. */
  accessible?: boolean;
  style?: StyleProp<ViewStyle>;
}

export function ListRow({
  title,
  isFileName = false,
  subtitle,
  subtitleLines = 1,
  fitSubtitle = false,
  numberOfLines = 1,
  leading,
  trailing,
  roomy = false,
  chevron = false,
  onPress,
  onLongPress,
  disabled,
  destructive = false,
  selected,
  switchedOn,
  accessibilityHint,
  compact = false,
  variant = 'default',
  accessible = true,
  style,
}: ListRowProps) {
  const { colors } = useTheme();
  const onCard = useOnCard();
  const menu = variant === 'menu';
  const isSwitch = switchedOn !== undefined;
  const isLarge = useLargeText() || roomy;
  const titleStyle = [styles.title, menu && styles.menuTitle, { color: destructive ? colors.danger : colors.text }];

  const frame = (pressed: boolean) => {
    const pressedFill = onCard ? colors.surfaceRaised : colors.surface;
    const backgroundColor = selected ? colors.surfaceRaised : pressed ? pressedFill : 'transparent';
    return [
      styles.row,
      compact && styles.compact,
      menu && styles.menu,
      isLarge && styles.large,
      { backgroundColor },
      style,
    ];
  };

  const content = (
    <>
      {leading && <View style={menu ? styles.menuLeading : styles.leading}>{leading}</View>}
      <View style={[styles.body, isLarge && styles.largeBody, roomy && styles.roomyBody]}>
        {isFileName ? (
          <NameLine style={titleStyle}>{title}</NameLine>
        ) : (
          <Text numberOfLines={isLarge ? 2 * numberOfLines : numberOfLines} style={titleStyle}>
            {title}
          </Text>
        )}
        {typeof subtitle === 'string' ? (
          <Subtitle text={subtitle} lines={isLarge ? 2 * subtitleLines : subtitleLines} fit={fitSubtitle} />
        ) : (
          subtitle
        )}
      </View>
      {(!menu || trailing || isSwitch || selected || chevron) && (
        <View style={[styles.trailing, menu && styles.menuTrailing, isLarge && styles.largeTrailing]}>
          {trailing}
          {isSwitch && <Switch value={switchedOn} disabled={disabled} />}
          {selected && <Icon name="check" size={16} color={colors.accent} />}
          {chevron && <Icon name="chevronRight" size={16} color={colors.muted} />}
        </View>
      )}
    </>
  );

  // A disabled button would be read out as one, so a row that never has an action is no button at all.
  if (!onPress && !onLongPress && !disabled) {
    return (
      <View accessible={accessible} style={frame(false)}>
        {content}
      </View>
    );
  }
  const row = (
    <Pressable
      role={isSwitch ? 'switch' : onPress || disabled ? 'button' : undefined}
      aria-checked={switchedOn}
      {...chosen(selected)}
      disabled={disabled}
      accessibilityHint={accessibilityHint}
      onPress={onPress}
      onLongPress={onLongPress}
      // Screen readers offer this to people who can't hold a finger on the row.
      accessibilityActions={onLongPress && [{ name: 'longpress' }]}
      onAccessibilityAction={onLongPress}
      style={({ pressed }) => frame(pressed)}
    >
      {content}
    </Pressable>
  );
  return onLongPress ? <View {...mouseAndKeys({ onMenu: onLongPress })}>{row}</View> : row;
}

function Subtitle({ text, lines, fit }: { text: string; lines: number; fit: boolean }) {
  const { colors } = useTheme();
  if (!text) return null;
  return (
    <Text
      numberOfLines={lines}
      adjustsFontSizeToFit={fit}
      minimumFontScale={fit ? 0.8 : undefined}
      ellipsizeMode={fit ? 'middle' : 'tail'}
      style={[styles.subtitle, { color: colors.muted }]}
    >
      {text}
    </Text>
  );
}

/** The value at a row's end. */
export function ListValue({ text }: { text: string }) {
  const { colors } = useTheme();
  const fontScale = useFontScale();
  const maxWidth = 180 * fontScale;
  return (
    <Text numberOfLines={1} style={{ flexShrink: 1, maxWidth, color: colors.muted, fontSize: fontSize.small }}>
      {text}
    </Text>
  );
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.lg,
    minHeight: control.row,
    paddingHorizontal: spacing.lg,
    paddingVertical: 14,
    // The focus ring is drawn inside the row. Around it, and in the corners, the card would cut the ring off.
    outlineOffset: -6,
  },
  compact: { minHeight: 44, paddingVertical: spacing.sm },
  menu: { minHeight: 0, paddingVertical: 11, gap: spacing.md },
  leading: { width: control.icon + spacing.xs, alignItems: 'center' },
  menuLeading: { width: 20, height: 20, alignItems: 'center', justifyContent: 'center' },
  // However long a value is, it leaves the title some room.
  body: { flex: 1, minWidth: '33%', gap: 2 },
  title: { fontSize: fontSize.body },
  subtitle: { fontSize: fontSize.caption },
  menuTitle: { lineHeight: 22 },
  trailing: { flexShrink: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.xs },
  menuTrailing: { gap: spacing.sm, marginVertical: -5 },
  large: { flexWrap: 'wrap' },
  largeBody: { minWidth: '55%' },
  // A short button stays beside the text on most phones.
  roomyBody: { minWidth: '48%' },
  largeTrailing: { marginLeft: 'auto' },
});
