/*
 * Tries placeArt on three screens: the artwork keeps its own place on the first, shrinks to 200
 * pixels on the second, and on the third stops at the smallest scale, ending at 420.9, still above
 * 440.
 */
import { placeArt } from './layout';

test.each([
  ['a tall screen', 279, 210, 700],
  ['a small phone', 279, 255, 495],
  ['an unfolded one, with a title of three lines', 279, 239, 440],
])('on %s the artwork stands between the texts', (_screen, preferredTop, titleBottom, featureTop) => {
  const { top, scale } = placeArt(preferredTop, titleBottom, featureTop);
  expect(top).toBeGreaterThan(titleBottom);
  expect(top + 553 * scale).toBeLessThan(featureTop);
});
