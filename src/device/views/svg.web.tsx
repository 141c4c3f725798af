import type { CSSProperties, SVGProps } from 'react';
import { type StyleProp, StyleSheet, type ViewStyle } from 'react-native';

// The browser's own elements. The library would work out each of their attributes anew for every icon.
export const Defs = 'defs';
export const Ellipse = 'ellipse';
export const LinearGradient = 'linearGradient';
export const Mask = 'mask';
export const Path = 'path';
export const RadialGradient = 'radialGradient';
export const Rect = 'rect';
export const Stop = 'stop';

interface SvgProps extends Omit<SVGProps<SVGSVGElement>, 'style'> {
  style?: StyleProp<ViewStyle>;
}

export const Svg = ({ style, ...props }: SvgProps) => (
  <svg {...props} style={StyleSheet.flatten(style) as CSSProperties} />
);

export default Svg;
