import type { ShapeProps } from './shape';

export const Shape = ({ path, top = 0, side = 24, size, fill = 'none', stroke, evenOdd }: ShapeProps) => (
  <svg aria-hidden width={size} height={size} viewBox={`0 ${top} ${side} ${side}`}>
    <path
      d={path}
      fill={fill}
      fillRule={evenOdd ? 'evenodd' : undefined}
      stroke={stroke}
      strokeWidth={2}
      strokeLinecap="round"
      strokeLinejoin="round"
    />
  </svg>
);
