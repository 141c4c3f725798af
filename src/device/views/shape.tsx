import { processColor } from 'react-native';
import { RNSVGPath, RNSVGSvgAndroid } from 'react-native-svg';

export interface ShapeProps {
  /** The path in the notation of SVG. */
  path: string;
  /** The upper edge of the square that the path is drawn on. */
  top?: number;
  /** The length of the sides of that square. */
  side?: number;
  size: number;
  fill?: string;
  /** The colour of the line itself, which is two units wide and has round ends. */
  stroke?: string;
  /** Whether a part is empty where the path surrounds it twice. */
  evenOdd?: boolean;
}

const ROUND = 1;

/** The native side takes a colour as a number, which its type does not say. */
const paint = (color: string | undefined) => color && { type: 0, payload: processColor(color) as unknown as string };

/**
 * Draws a single path, such as an icon. It uses the native view directly, because the library's own components prepare each
 * drawing for being touched, masked and moved.
 */
export const Shape = ({ path, top = 0, side = 24, size, fill, stroke, evenOdd }: ShapeProps) => (
  <RNSVGSvgAndroid
    aria-hidden
    style={{ width: size, height: size }}
    bbWidth={size}
    bbHeight={size}
    minX={0}
    minY={top}
    vbWidth={side}
    vbHeight={side}
    align="xMidYMid"
    meetOrSlice={0}
  >
    <RNSVGPath
      d={path}
      fill={paint(fill)}
      fillRule={evenOdd ? 0 : 1}
      stroke={paint(stroke)}
      strokeWidth={2}
      strokeLinecap={ROUND}
      strokeLinejoin={ROUND}
    />
  </RNSVGSvgAndroid>
);
