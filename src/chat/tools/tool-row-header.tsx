import { type ReactNode, use } from 'react';
import { StyleSheet, View } from 'react-native';

import { boxLook, lineLook, PlainText, PlainView } from '@/device/views/plain';
import { Pressable } from '@/device/views/pressable';
import { Chevron } from '@/ui/chevron';
import type { Glyph } from '@/ui/icons/web-icons';
import { looksOf } from '@/ui/looks-of';
import { fontSize, radius, spacing } from '@/ui/theme';
import { useFontScale } from '@/ui/use-large-text';

import { RowDetailContext } from '../rows/row-detail';

const TOOL_ROW_HEIGHT = 32;
const LINE_HEIGHT = 20;
const PADDING = spacing.xs;
const ICON = 15;

/** How high a header is drawn: large text makes it grow. */
export const useToolRowHeight = () => Math.max(TOOL_ROW_HEIGHT, LINE_HEIGHT * useFontScale() + 2 * PADDING);

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    minHeight: TOOL_ROW_HEIGHT,
    padding: PADDING,
    borderRadius: radius.sm,
  },
});

const useLooks = looksOf(({ muted, surfaceRaised, textSecondary }) => ({
  header: boxLook(styles.header),
  icon: boxLook({ width: ICON }),
  title: lineLook({ flexShrink: 1, color: textSecondary, fontSize: fontSize.small, lineHeight: LINE_HEIGHT }),
  status: boxLook({ width: 14, alignItems: 'center' }),
  chevron: boxLook({ marginLeft: 'auto' }),
  pressed: { backgroundColor: surfaceRaised },
  muted,
}));

interface ToolRowHeaderProps {
  icon: Glyph;
  /** The title, cut to one line. */
  children: ReactNode;
  status: ReactNode;
  open?: boolean;
  onPress?: () => void;
}

export function ToolRowHeader({ icon: ToolGlyph, children, status, open, onPress }: ToolRowHeaderProps) {
  const looks = useLooks();
  const hasDetail = use(RowDetailContext);
  const title = <PlainText {...looks.title}>{children}</PlainText>;
  if (!hasDetail) {
    return (
      <PlainView {...looks.header}>
        <PlainView {...looks.icon} />
        {title}
      </PlainView>
    );
  }
  const content = (
    <>
      <PlainView {...looks.icon}>
        <ToolGlyph size={ICON} color={looks.muted} />
      </PlainView>
      {title}
      <PlainView {...looks.status}>{status}</PlainView>
      {open !== undefined && (
        <PlainView {...looks.chevron}>
          <Chevron direction={open ? 'up' : 'down'} />
        </PlainView>
      )}
    </>
  );
  if (!onPress) {
    return (
      <View accessible style={styles.header}>
        {content}
      </View>
    );
  }
  return (
    <Pressable
      role="button"
      aria-expanded={open}
      onPress={onPress}
      style={({ pressed }) => [styles.header, pressed && looks.pressed]}
    >
      {content}
    </Pressable>
  );
}
