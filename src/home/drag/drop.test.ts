import { insertIndexAt } from './drop';

test.each([
  [110, 0],
  [122, 0],
  [122.5, 1],
  [170, 2],
  [222, 3],
])('a pointer at %d has passed the middle of %d rows', (pointerY, passed) => {
  const rows = [100, 144, 188].map((y) => ({ id: `${y}`, y, height: 44 }));
  expect(insertIndexAt(rows, pointerY)).toBe(passed);
});
