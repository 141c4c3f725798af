import type { ReactNode } from 'react';
import { type StyleProp, View, type ViewStyle } from 'react-native';
import { type Edge, useSafeAreaInsets } from 'react-native-safe-area-context';

import { useTheme } from './theme';

interface ScreenProps {
  children?: ReactNode;
  /** Where the content keeps clear of the system's bars and cut-outs. */
  edges?: Edge[];
  tone?: 'canvas' | 'sidebar';
  style?: StyleProp<ViewStyle>;
}

export function Screen({ children, edges = ['top', 'bottom', 'left', 'right'], tone = 'canvas', style }: ScreenProps) {
  const { colors } = useTheme();
  const insets = useSafeAreaInsets();
  const padding = (edge: Edge) => (edges.includes(edge) ? insets[edge] : 0);
  return (
    <View
      style={[
        {
          flex: 1,
          paddingTop: padding('top'),
          paddingBottom: padding('bottom'),
          paddingLeft: padding('left'),
          paddingRight: padding('right'),
          backgroundColor: tone === 'sidebar' ? colors.sidebar : colors.background,
        },
        style,
      ]}
    >
      <View style={{ flex: 1 }}>{children}</View>
    </View>
  );
}
