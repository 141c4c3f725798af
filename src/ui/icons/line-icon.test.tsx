import { render } from '@testing-library/react-native';
import { RNSVGPath } from 'react-native-svg';

import { lineIcon } from './line-icon';

test('an icon is one path of all its shapes, each from where it stands', () => {
  const Icon = lineIcon([
    ['path', { d: 'm2 3 4 5' }],
    ['line', { x1: '1', y1: '2', x2: '3', y2: '4' }],
    ['circle', { cx: '12', cy: '12', r: '10' }],
    ['circle', { cx: '5', cy: '6', r: '.5', fill: 'currentColor' }],
    ['rect', { x: '3', y: '4', width: '18', height: '16', rx: '2' }],
  ]);
  const { d, stroke, fill } = render(<Icon color="#ff0000" />).UNSAFE_getByType(RNSVGPath).props;
  expect(d.split('M0 0')).toEqual([
    'm2 3 4 5',
    'M1 2L3 4',
    'M2 12a10 10 0 1 1 20 0a10 10 0 1 1 -20 0z',
    'M4.5 6a0.5 0.5 0 1 1 1 0a0.5 0.5 0 1 1 -1 0zh1',
    'M5 4h14a2 2 0 0 1 2 2v12a2 2 0 0 1 -2 2h-14a2 2 0 0 1 -2 -2v-12a2 2 0 0 1 2 -2z',
  ]);
  expect([stroke.payload, fill]).toEqual([0xffff0000 | 0, undefined]);
});
