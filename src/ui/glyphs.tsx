import { createLucideIcon } from 'lucide-react-native';
import Svg, { Path } from 'react-native-svg';

const square = { width: '7', height: '7', rx: '1' };

export const OrvaneLayoutGrid = createLucideIcon('orvane-layout-grid', [
  ['rect', { ...square, x: '3', y: '3', key: 'top-left' }],
  ['rect', { ...square, x: '14', y: '3', key: 'top-right' }],
  ['rect', { ...square, x: '14', y: '14', key: 'bottom-right' }],
  ['rect', { ...square, x: '3', y: '14', key: 'bottom-left' }],
]);

interface GlyphProps {
  size: number;
  color: string;
}

const filled = (path: string) =>
  function FilledGlyph({ size, color }: GlyphProps) {
    return (
      <Svg width={size} height={size} viewBox="0 0 24 24">
        <Path d={path} fill={color} fillRule="evenodd" />
      </Svg>
    );
  };

const frame = (x: number, y: number) =>
  `M${x + 2} ${y}h5a2 2 0 0 1 2 2v5a2 2 0 0 1-2 2h-5a2 2 0 0 1-2-2v-5a2 2 0 0 1 2-2zm0 2v5h5v-5z`;

export const LayoutGridPlus = filled(
  frame(2, 2) +
    frame(13, 2) +
    frame(2, 13) +
    'M16.75 13.5a.75.75 0 0 1 1.5 0v3.25h3.25a.75.75 0 0 1 0 1.5h-3.25v3.25a.75.75 0 0 1-1.5 0v-3.25h-3.25a.75.75 0 0 1 0-1.5h3.25z',
);

export const Credits = filled(
  'M12 1L22 6.5V17.5L12 23L2 17.5V6.5Z M12 3.3L4 7.7V16.3L12 20.7L20 16.3V7.7Z M13.5 5.5L8.35 13H11.5L10.5 18.5L15.65 11H12.5Z',
);
