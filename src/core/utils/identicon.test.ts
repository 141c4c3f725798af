import { minidenticon } from './identicon';

test('an identicon is a mirrored pattern that its input decides', () => {
  const svg = minidenticon('abc');
  expect(svg).toMatch(/^<svg viewBox="-1.5 -1.5 8 8" xmlns="[^"]+" fill="hsl\(160 95% 45%\)"><rect.*\/><\/svg>$/);
  const cells = Array.from(svg.matchAll(/x="(\d)" y="(\d)"/g), ([, x, y]) => x + y);
  expect(cells.join(' ')).toBe('03 04 11 14 20 22 23 24 43 44 31 34');
  expect(minidenticon()).not.toContain('rect');
});
