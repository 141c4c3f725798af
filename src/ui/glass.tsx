import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

export { GlassGroup, NativeBarContext, useLiquidGlass } from '@/device/other-platforms';

// Android draws no translucent glass, so every surface here is a plain view in its fallback look.

interface GlassSurfaceProps extends ViewProps {
  effect?: 'regular' | 'clear';
  tintColor?: string;
  colorScheme?: 'light' | 'dark';
  interactive?: boolean;
  /** The look that stands in for glass. It wins over `style`. */
  fallbackStyle?: StyleProp<ViewStyle>;
}

export function GlassSurface({
  effect: _effect,
  tintColor: _tintColor,
  colorScheme: _colorScheme,
  interactive: _interactive,
  style,
  fallbackStyle,
  ...view
}: GlassSurfaceProps) {
  return <View {...view} style={[style, fallbackStyle]} />;
}

export const glassStyles = StyleSheet.create({ shape: { overflow: 'hidden' } });
