import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';

import { CHROME_CONTROL } from '../chrome/constants';
import { GlassSurface, glassStyles } from '../glass';
import { IconButton } from './icon-button';
import type { IconName } from './icon-names';
import { radius, useTheme } from '../theme';

export interface ClusterItem {
  name: IconName;
  accessibilityLabel: string;
  onPress: () => void;
  badge?: number;
  disabled?: boolean;
}

/** Icon buttons that share one capsule. */
export function IconCluster({ items, style }: { items: ClusterItem[]; style?: StyleProp<ViewStyle> }) {
  const { colors } = useTheme();
  const look = {
    backgroundColor: colors.surface,
    borderColor: colors.border,
    borderWidth: StyleSheet.hairlineWidth,
  };
  return (
    <GlassSurface style={[glassStyles.shape, styles.capsule]} fallbackStyle={[look, style]}>
      <View style={styles.row}>
        {items.map((item) => (
          // Without a margin for touches, which would take them from the button beside it.
          <IconButton
            key={`${item.name}:${item.accessibilityLabel}`}
            surface="plain"
            frame={CHROME_CONTROL}
            hitSlop={0}
            {...item}
          />
        ))}
      </View>
    </GlassSurface>
  );
}

const styles = StyleSheet.create({
  capsule: { height: CHROME_CONTROL, borderRadius: radius.pill },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', paddingHorizontal: 2 },
});
