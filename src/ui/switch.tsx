import { useId, useRef } from 'react';
import { type SwitchProps, View } from 'react-native';

import { isMeant, type PressEvent } from '@/device/double-tap';
import { Switch as SystemSwitch } from '@/device/views/switch';

import { useTheme } from './theme';

/** Its label is for assistive technology: what it switches stands beside it. */
export function Switch({ onValueChange, ...props }: SwitchProps & { accessibilityLabel: string }) {
  const { colors } = useTheme();
  const id = useId();
  // It tells of a change, and not of the press that made it.
  const touch = useRef<PressEvent>(undefined);
  const change = (value: boolean) => {
    if (isMeant(id, touch.current)) void onValueChange?.(value);
    touch.current = undefined;
  };
  return (
    <View
      onTouchStart={({ timeStamp, nativeEvent }) => {
        const { pageX, pageY, timestamp } = nativeEvent.changedTouches[0];
        touch.current = { timeStamp, nativeEvent: { pageX, pageY, timestamp } };
      }}
    >
      <SystemSwitch
        trackColor={{ false: colors.border, true: colors.accent }}
        thumbColor="#ffffff"
        {...props}
        onValueChange={change}
      />
    </View>
  );
}
