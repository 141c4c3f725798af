import type { SwitchProps } from 'react-native';

import { Switch as SystemSwitch } from '@/device/views/switch';

import { useTheme } from './theme';

/** Its label is for assistive technology: what it switches stands beside it. */
export function Switch(props: SwitchProps & { accessibilityLabel: string }) {
  const { colors } = useTheme();
  return <SystemSwitch trackColor={{ false: colors.border, true: colors.accent }} thumbColor="#ffffff" {...props} />;
}
