import type { LucideIconNode } from 'lucide-react-native';

import { Shape } from '@/device/views/shape';

import { lineIcon } from './line-icon';

interface GlyphProps {
  size?: number;
  color: string;
}

const filled = (path: string) =>
  function FilledGlyph({ size = 24, color }: GlyphProps) {
    return <Shape path={path} size={size} fill={color} evenOdd />;
  };

const square = (x: number, y: number): LucideIconNode => ['rect', { x, y, width: 7, height: 7, rx: 1 }];

export const OrvaneLayoutGrid = lineIcon([square(3, 3), square(3, 14), square(14, 3), square(14, 14)]);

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

const openWindow =
  'M21.5 11.5V6a3 3 0 0 0-3-3h-13a3 3 0 0 0-3 3v11a3 3 0 0 0 3 3h1.7v-1.6H5.5A1.4 1.4 0 0 1 4.1 17V9.1h15.8v2.4z' +
  'M4.1 7.5V6a1.4 1.4 0 0 1 1.4-1.4h13A1.4 1.4 0 0 1 19.9 6v1.5z';

const badge = 'M10.5 13h11a2 2 0 0 1 2 2v4.2a2 2 0 0 1-2 2h-11a2 2 0 0 1-2-2V15a2 2 0 0 1 2-2z';
const letterA = 'M10 19.6l1.3-5h1l1.3 5h-1l-.23-1h-1.14l-.23 1zm1.44-1.8h.72l-.36-1.6z';
const letterP = (x: number) => `M${x} 19.6v-5h1.85a1.6 1.6 0 0 1 0 3.2h-.85v1.8zm1-2.65h.75a.72.72 0 0 0 0-1.45h-.75z`;

export const AppChatIcon = filled(openWindow + badge + letterA + letterP(14.1) + letterP(18.5));

const openBubble =
  'M22 10.4V6a3 3 0 0 0-3-3H5a3 3 0 0 0-3 3v15.4l4.3-3.6h4.5v-1.6H5.7l-2.1 1.8V6A1.4 1.4 0 0 1 5 4.6h14A1.4 1.4 0 0 1 20.4 6v4.4z';

const repeatArrow =
  'M20.72 20.16A4.6 4.6 0 1 1 20.97 14.56L21.95 13.87L21.00 17.27L18.67 16.17L19.66 15.48A3.0 3.0 0 1 0 19.50 19.13z';

export const RoutineChatIcon = filled(openBubble + repeatArrow);
