import type { ComponentProps } from 'react';
import { Keyboard } from 'react-native';

import { Button } from '@/ui/button';

type ButtonProps = Omit<ComponentProps<typeof Button>, 'size' | 'style' | 'onPress'>;

interface GateActionButtonProps extends ButtonProps {
  /** For outside callers. */
  height?: number;
  onPress: () => void;
}

/** The small button in the toolbar of a gate card. */
export const GateActionButton = ({ height, onPress, ...button }: GateActionButtonProps) => (
  <Button
    variant="secondary"
    {...button}
    size="sm"
    style={height !== undefined && { height, minHeight: height }}
    onPress={() => {
      Keyboard.dismiss();
      onPress();
    }}
  />
);
