import { StyleSheet, Text, View } from 'react-native';

import { useTheme } from './theme';

const HIGHEST = 99;

export function Badge({ count = 0, dot = false }: { count?: number; dot?: boolean }) {
  const { colors } = useTheme();
  const fill = { backgroundColor: colors.danger };
  if (dot || !count) return <View style={[styles.dot, fill]} />;
  return (
    <View style={[styles.pill, fill]}>
      <Text maxFontSizeMultiplier={1.3} style={styles.count}>
        {count > HIGHEST ? `${HIGHEST}+` : count}
      </Text>
    </View>
  );
}

const styles = StyleSheet.create({
  dot: { width: 8, height: 8, borderRadius: 4 },
  pill: {
    minWidth: 16,
    height: 16,
    borderRadius: 8,
    paddingHorizontal: 4,
    alignItems: 'center',
    justifyContent: 'center',
  },
  count: { color: '#fff', fontSize: 10, fontWeight: '700' },
});
