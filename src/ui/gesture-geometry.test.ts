import { directionBetween, nearestAngle, resistedPull, sheetMaxHeight, shouldDismiss } from './gesture-geometry';

test.each([
  [0, 90, 90],
  [270, 0, 360],
  [10, 350, -10],
  [0, 180, -180],
  [90, 270, -90],
  [720, 90, 810],
  [-90, 270, -90],
])('from %s degrees, %s is nearest at %s', (current, target, expected) => {
  expect(nearestAngle(current, target)).toBe(expected);
});

test.each([
  [2, 2, 'fade'],
  [0, 1, 'forward'],
  [3, 1, 'back'],
])('from position %s to %s the motion is "%s"', (from, to, expected) => {
  expect(directionBetween(from, to)).toBe(expected);
});

test('a pull follows the finger towards dismissal and resists the other way', () => {
  expect([-100, 0, 100].map((pull) => resistedPull(pull, 0.12))).toEqual([-12, 0, 100]);
});

test.each([
  ['not quite fast enough', 0, 800, 400, false],
  ['a flick', 0, 801, 400, true],
  ['not quite far enough', 120, 0, 400, false],
  ['far enough', 121, 0, 400, true],
  ['far, before the height is known', 9000, 0, 0, false],
  ['a flick, before the height is known', 0, 801, 0, true],
])('dismissal: %s', (_title, offset, velocity, height, expected) => {
  expect(shouldDismiss(offset, velocity, height, { fraction: 0.3, minVelocity: 800 })).toBe(expected);
});

test.each([
  [0, 640],
  [300, 468],
  [780, 0],
])('with a keyboard of %s a sheet is at most %s high', (keyboardHeight, expected) => {
  expect(sheetMaxHeight({ windowHeight: 800, ratio: 0.8, keyboardHeight, topInset: 24 })).toBe(expected);
});
