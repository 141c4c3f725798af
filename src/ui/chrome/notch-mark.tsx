import { StyleSheet, Text, View } from 'react-native';

import { BrandMark } from '../brand/brand-mark';
import { spacing, useTheme } from '../theme';

/** Lower status bars have no cut-out, and no room for the brand. */
const MIN_HEIGHT = 40;

/** The brand in the strip of the status bar. */
export function NotchMark({ height }: { height: number }) {
  const { colors } = useTheme();
  if (height < MIN_HEIGHT) return null;
  return (
    <View style={[styles.strip, { height }]}>
      <BrandMark size={15} color={colors.text} />
      <Text style={{ color: colors.text, fontSize: 13, fontWeight: '600', letterSpacing: -0.2 }}>orvane</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  strip: {
    position: 'absolute',
    top: 0,
    left: 0,
    right: 0,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: spacing.xs,
    pointerEvents: 'none',
  },
});
