import { type CSSProperties, type ReactNode, type SVGProps, useState } from 'react';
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

interface SvgXmlProps {
  xml: string;
  width: number;
  height: number;
  /** Shown if the browser can't draw the drawing. */
  fallback?: ReactNode;
}

/** Shows a drawing that somebody else has made. As an image, it can neither run scripts nor load anything. */
export function SvgXml({ xml, fallback, ...size }: SvgXmlProps) {
  const [failed, setFailed] = useState<string>();
  if (failed === xml) return fallback;
  return <img {...size} alt="" src={`data:image/svg+xml,${encodeURIComponent(xml)}`} onError={() => setFailed(xml)} />;
}
