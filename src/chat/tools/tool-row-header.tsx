import type { ReactNode } from 'react';
import { StyleSheet, Text, useWindowDimensions, View } from 'react-native';

import { Pressable } from '@/device/views/pressable';
import { Chevron } from '@/ui/chevron';
import type { Glyph } from '@/ui/icons/web-icons';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

const TOOL_ROW_HEIGHT = 32;
const LINE_HEIGHT = 20;
const PADDING = spacing.xs;

/** How high a header is drawn: large text makes it grow. */
export const useToolRowHeight = () =>
  Math.max(TOOL_ROW_HEIGHT, LINE_HEIGHT * useWindowDimensions().fontScale + 2 * PADDING);

interface ToolRowHeaderProps {
  icon: Glyph;
  /** The title, cut to one line. */
  children: ReactNode;
  status: ReactNode;
  open?: boolean;
  onPress?: () => void;
}

export function ToolRowHeader({ icon: ToolGlyph, children, status, open, onPress }: ToolRowHeaderProps) {
  const { colors } = useTheme();
  const minHeight = useToolRowHeight();
  const content = (
    <>
      <View>
        <ToolGlyph size={15} color={colors.muted} />
      </View>
      <Text numberOfLines={1} style={[styles.title, { color: colors.textSecondary }]}>
        {children}
      </Text>
      <View style={styles.status}>{status}</View>
      {open !== undefined && (
        <View style={styles.chevron}>
          <Chevron direction={open ? 'up' : 'down'} />
        </View>
      )}
    </>
  );
  if (!onPress) {
    return (
      <View accessible style={[styles.header, { minHeight }]}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-expanded={open}
      onPress={onPress}
      style={({ pressed }) => [styles.header, { minHeight }, pressed && { backgroundColor: colors.surfaceRaised }]}
    >
      {content}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    padding: PADDING,
    borderRadius: radius.sm,
  },
  title: { flexShrink: 1, fontSize: fontSize.small, lineHeight: LINE_HEIGHT },
  status: { width: 14, alignItems: 'center' },
  chevron: { marginLeft: 'auto' },
});
