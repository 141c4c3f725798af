import { View } from 'react-native';

import { Icon } from '@/ui/icons/icon';
import { useTheme } from '@/ui/theme';

import type { Scenario } from './scenarios';

/** The symbol of a scenario on its own colour. */
export function ScenarioTile({ scenario: { icon, tint }, size = 44 }: { scenario: Scenario; size?: number }) {
  const { isDark } = useTheme();
  const [symbol, fill] = isDark ? tint.dark : tint.light;
  return (
    <View
      style={{
        width: size,
        height: size,
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: size * 0.28,
        backgroundColor: fill,
      }}
    >
      <Icon name={icon} size={Math.round(size / 2)} color={symbol} />
    </View>
  );
}
