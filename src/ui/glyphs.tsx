import { createLucideIcon } from 'lucide-react-native';
import Svg, { Path } from 'react-native-svg';

interface GlyphProps {
  size: number;
  color: string;
}

const filled = (path: string) =>
  function FilledGlyph({ size, color }: GlyphProps) {
    return (
      <Svg width={size} height={size} viewBox="0 0 24 24" aria-hidden>
        <Path d={path} fill={color} fillRule="evenodd" />
      </Svg>
    );
  };

const square = { width: '7', height: '7', rx: '1' };

export const OrvaneLayoutGrid = createLucideIcon('orvane-layout-grid', [
  ['rect', { ...square, x: '3', y: '3', key: 'top-left' }],
  ['rect', { ...square, x: '14', y: '3', key: 'top-right' }],
  ['rect', { ...square, x: '14', y: '14', key: 'bottom-right' }],
  ['rect', { ...square, x: '3', y: '14', key: 'bottom-left' }],
]);

const frame = (x: number, y: number) =>
  `M${x + 2} ${y}h5a2 2 0 0 1 2 2v5a2 2 0 0 1-2 2h-5a2 2 0 0 1-2-2v-5a2 2 0 0 1 2-2zm0 2v5h5v-5z`;

const plus =
  'M16.75 13.5a.75.75 0 0 1 1.5 0v3.25h3.25a.75.75 0 0 1 0 1.5h-3.25v3.25a.75.75 0 0 1-1.5 0v-3.25h-3.25a.75.75 0 0 1 0-1.5h3.25z';

export const LayoutGridPlus = filled(frame(2, 2) + frame(13, 2) + frame(2, 13) + plus);

const hexagon =
  'M13.72 1.52l6.56 3.86q1.72 1.02 1.72 3.02v7.2q0 2-1.72 3.02l-6.56 3.86q-1.72 1.02-3.44 0l-6.56-3.86q-1.72-1.02-1.72-3.02v-7.2q0-2 1.72-3.02l6.56-3.86q1.72-1.02 3.44 0z' +
  'm-1.03 1.71q-.69-.41-1.38 0l-6.62 3.9q-.69.41-.69 1.21v7.32q0 .8.69 1.21l6.62 3.9q.69.41 1.38 0l6.62-3.9q.69-.41.69-1.21v-7.32q0-.8-.69-1.21z';

const bolt = 'M13.3 5.5l-4.95 7.6h3.1l-.75 5.4 4.95-7.6h-3.1z';

export const Credits = filled(hexagon + bolt);
