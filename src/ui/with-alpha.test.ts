import { withAlpha } from './with-alpha';

test.each([
  ['#fff', 0.5, 'rgba(255,255,255,0.5)'],
  [' #0E0E10 ', 2, 'rgba(14,14,16,1)'],
  ['#5b9cff', -1, 'rgba(91,156,255,0)'],
  ['#ffff', 0.5, '#ffff'],
  [' rgba(0,0,0,0.55)', 0.5, ' rgba(0,0,0,0.55)'],
])('%s at %d is %s', (color, alpha, result) => {
  expect(withAlpha(color, alpha)).toBe(result);
});
