import { formatDuration } from './format-duration';

test.each([
  [1.52, '1.5s'],
  [12.4, '12s'],
  [59.4, '59s'],
  [59.7, '1m 0s'],
  [119.6, '2m 0s'],
  [125, '2m 5s'],
])('%d seconds', (seconds, text) => expect(formatDuration(seconds)).toBe(text));
