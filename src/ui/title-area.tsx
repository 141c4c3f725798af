import { type Role, type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';

import { emojiOf } from '@/core/utils/emoji';
import { readBelow } from '@/device/reading-order';
import { Pressable } from '@/device/views/pressable';

import { fontSize, spacing, useTheme } from './theme';

export interface TitleProps {
  title?: string;
  /** An emoji before the title. */
  icon?: string;
  /** Stays whole where the title has to be cut. */
  suffix?: string;
  subtitle?: string;
  onPress?: () => void;
}

interface TitleAreaProps extends TitleProps {
  size: 'pill' | 'header';
  style: StyleProp<ViewStyle>;
}

/** The title of a capsule or a header, with the room around it that can be pressed. */
export function TitleArea({ onPress, style, ...lines }: TitleAreaProps) {
  // A disabled button would be read out as one, so a title without an action is none at all.
  if (!onPress || !lines.title)
    return <View style={style}>{lines.title && <TitleLines {...lines} role="heading" />}</View>;
  return (
    // A browser's screen reader finds no heading inside a button, so the heading stands around the button.
    <View role="heading" style={{ flex: 1 }}>
      <Pressable role="button" onPress={onPress} style={({ pressed }) => [style, { opacity: pressed ? 0.6 : 1 }]}>
        <TitleLines {...lines} />
      </Pressable>
    </View>
  );
}

function TitleLines({ icon, title, suffix, subtitle, size, role }: Omit<TitleAreaProps, 'style'> & { role?: Role }) {
  const { colors } = useTheme();
  const text = size === 'pill' ? pill : header;
  const emoji = emojiOf(icon);
  // Larger text would not fit the fixed height.
  const fit = { maxFontSizeMultiplier: subtitle ? 1.15 : 1.6, numberOfLines: 1 };
  return (
    <>
      <View style={styles.line}>
        {emoji ? (
          <Text {...fit} style={[text.title, styles.whole, { color: colors.text }]}>
            {emoji}
          </Text>
        ) : null}
        <Text {...fit} role={role} style={[text.title, styles.title, { color: colors.text }]}>
          {title}
        </Text>
        {suffix ? (
          <Text {...fit} style={[text.title, styles.whole, { color: colors.muted }]}>
            {suffix}
          </Text>
        ) : null}
      </View>
      {subtitle ? (
        <Text {...fit} style={[text.subtitle, { color: colors.muted }]}>
          {subtitle}
        </Text>
      ) : null}
    </>
  );
}

const pill = StyleSheet.create({
  title: { fontSize: 14, lineHeight: 17 },
  subtitle: { ...readBelow, fontSize: 11, lineHeight: 13 },
});

const header = StyleSheet.create({
  title: { fontSize: fontSize.title },
  subtitle: { fontSize: fontSize.caption, marginTop: 1 },
});

const styles = StyleSheet.create({
  line: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, maxWidth: '100%' },
  title: { flexShrink: 1, fontWeight: '600' },
  whole: { flexShrink: 0 },
});
