import { createContext, type ReactNode } from 'react';
import { type StyleProp, StyleSheet, View, type ViewProps, type ViewStyle } from 'react-native';

// Android draws no translucent glass, so every surface here is a plain view in its fallback look.

/** Whether the content stands inside a bar that the platform itself draws. */
export const NativeBarContext = createContext(false);

export const useLiquidGlass = () => false;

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

interface GlassGroupProps {
  spacing?: number;
  style?: StyleProp<ViewStyle>;
  children?: ReactNode;
}

export function GlassGroup({ style, children }: GlassGroupProps) {
  return <View style={style}>{children}</View>;
}

export const glassStyles = StyleSheet.create({ shape: { overflow: 'hidden' } });
