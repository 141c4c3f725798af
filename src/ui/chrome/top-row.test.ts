import { titleShift } from './top-row';

test.each([
  ['a short title stands in the middle of the screen', 100, 206],
  ['one that would be cut there comes closer to the narrower side', 200, 172],
  ['one that is longer than its room fills it', 216, 164],
])('%s', (_, titleWidth, middle) => {
  const [screen, left, right] = [412, 56, 140];
  const room = screen - left - right;
  expect(left + room / 2 + titleShift({ left, right, room, titleWidth })).toBe(middle);
});
