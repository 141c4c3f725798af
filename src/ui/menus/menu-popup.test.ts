import { placeMenu } from './menu-popup';

const row = { x: 20, y: 600, width: 300, height: 50 };

test.each([
  ['below its row while two items have their 96 points', 2, 750, 654],
  ['above it with one point less', 2, 749, 500],
  ['above it although that leaves the window', 20, 750, -292],
])('a menu opens %s', (_, items, lowest, top) => {
  expect(placeMenu(row, items, lowest)).toMatchObject({ left: 36, top });
});
