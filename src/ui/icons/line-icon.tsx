import type { LucideIconData, LucideIconNode } from 'lucide-react-native';

import { Shape } from '@/device/views/shape';

export interface LineIconProps {
  size?: number;
  color: string;
  /** For an icon whose shapes don't overlap: where they do, the filling may have a hole. */
  fill?: string;
}

function pathOf([shape, attributes]: LucideIconNode): string {
  const number = (name: string, other = name) => Number(attributes[name] ?? attributes[other] ?? 0);
  switch (shape) {
    case 'path':
      return attributes.d;
    case 'line':
      return `M${number('x1')} ${number('y1')}L${number('x2')} ${number('y2')}`;
    case 'polyline':
      return `M${attributes.points}`;
    case 'circle':
    case 'ellipse': {
      const [rx, ry] = [number('r', 'rx'), number('r', 'ry')];
      // Only dots are filled. The line is as wide as a dot, so one line across fills it.
      const filling = attributes.fill ? `h${2 * rx}` : '';
      return `M${number('cx') - rx} ${number('cy')}a${rx} ${ry} 0 1 1 ${2 * rx} 0a${rx} ${ry} 0 1 1 ${-2 * rx} 0z${filling}`;
    }
    case 'rect': {
      const r = number('rx', 'ry');
      const [across, down] = [number('width') - 2 * r, number('height') - 2 * r];
      const corner = (x: number, y: number) => `a${r} ${r} 0 0 1 ${x * r} ${y * r}`;
      return (
        `M${number('x') + r} ${number('y')}h${across}${corner(1, 1)}v${down}${corner(-1, 1)}` +
        `h${-across}${corner(-1, -1)}v${-down}${corner(1, -1)}z`
      );
    }
    default:
      throw new Error(`No icon has had a ${shape} so far`);
  }
}

/** An icon of thin lines, on a square of 24 units. */
export function lineIcon(shapes: LucideIconNode[]) {
  let path: string | undefined;
  return function LineIcon({ size = 24, color, fill }: LineIconProps) {
    // A path may begin with a relative step. `M0 0` makes it start from the corner, and not from where the last shape
    // has ended.
    path ??= shapes.map(pathOf).join('M0 0');
    return <Shape path={path} size={size} stroke={color} fill={fill} />;
  };
}

/** Stands in for the icon library's own `createLucideIcon`, so that its icons are drawn in this way, too. */
export default ({ node }: LucideIconData) => lineIcon(node);
