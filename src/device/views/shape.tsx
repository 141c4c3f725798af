import { processColor } from 'react-native';
import { RNSVGPath, RNSVGSvgAndroid } from 'react-native-svg';

export interface ShapeProps {
  /** As in an SVG drawing. */
  path: string;
  /** The square that the path is drawn on begins here. */
  top?: number;
  /** How long its sides are. */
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
 * A single path, as an icon is. It goes to the native side as it is: the library's own components keep ready for each what
 * only drawings need that are touched, masked or moved.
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
