import { type EdgeWash, washStops } from './wash-stops';

const rounded = (wash: EdgeWash) =>
  washStops(wash).map(({ position, opacity }) => [Number(position.toFixed(3)), Number(opacity.toFixed(3))]);

it('is solid at its edge and fades out smoothly', () => {
  expect(rounded({ edge: 'top', height: 100, washStart: 68, washLength: 24 })).toEqual([
    [0, 1],
    [0.68, 1],
    [0.72, 0.926],
    [0.76, 0.741],
    [0.8, 0.5],
    [0.84, 0.259],
    [0.88, 0.074],
    [0.92, 0],
    [1, 0],
  ]);
});

it.each<[string, EdgeWash, number, [number, number], [number, number]]>([
  ['fades over its whole height by default', { edge: 'top', height: 40 }, 7, [0, 1], [1, 0]],
  ['ends a long fade at its end', { edge: 'top', height: 40, washStart: 30, washLength: 90 }, 8, [0, 1], [1, 0]],
  [
    'stands on its head at the bottom',
    { edge: 'bottom', height: 40, washStart: 10, washLength: 20 },
    9,
    [0, 0],
    [1, 1],
  ],
])('%s', (_title, wash, count, first, last) => {
  const stops = rounded(wash);
  expect([stops.length, stops[0], stops.at(-1)]).toEqual([count, first, last]);
});
