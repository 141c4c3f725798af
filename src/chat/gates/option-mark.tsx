import { StyleSheet, View } from 'react-native';

import { Icon } from '@/ui/icons/icon';
import { useTheme } from '@/ui/theme';

/** A circle with a dot where one option can be picked, a box with a check mark where several can. */
export function OptionMark({ ticked, multiple }: { ticked: boolean; multiple: boolean }) {
  const { colors } = useTheme();
  const borderColor = ticked ? colors.tint : colors.muted;
  if (multiple) {
    return (
      <View style={[styles.mark, styles.box, { borderColor }, ticked && { backgroundColor: colors.tint }]}>
        {ticked && <Icon name="check" size={12} weight="bold" color={colors.tintText} />}
      </View>
    );
  }
  return (
    <View style={[styles.mark, { borderColor }]}>
      {ticked && <View style={[styles.dot, { backgroundColor: colors.tint }]} />}
    </View>
  );
}

const styles = StyleSheet.create({
  mark: {
    width: 18,
    height: 18,
    borderRadius: 9,
    borderWidth: 1.5,
    alignItems: 'center',
    justifyContent: 'center',
    flexShrink: 0,
  },
  box: { borderRadius: 4 },
  dot: { width: 9, height: 9, borderRadius: 4.5 },
});
