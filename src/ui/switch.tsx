import { View } from 'react-native';

import { outOfReach } from '@/device/out-of-reach';
import { Switch as SystemSwitch } from '@/device/views/switch';

import { useTheme } from './theme';

interface SwitchProps {
  value: boolean;
  disabled?: boolean;
}

/** Shows whether the row around it is switched on. Only the row can be pressed, so that one touch switches once. */
export function Switch(props: SwitchProps) {
  const { colors } = useTheme();
  return (
    <View {...outOfReach(true)} style={{ pointerEvents: 'none' }}>
      <SystemSwitch trackColor={{ false: colors.border, true: colors.accent }} thumbColor="#ffffff" {...props} />
    </View>
  );
}
