import { nextRunText } from './next-run-text';

// In Berlin the clocks go back in the night to the 25th.
test.each([
  ['2026-10-24T06:00:00Z', 'Europe/Berlin', /^Oct 24, 08:00 AM/],
  ['2026-10-25T07:00:00Z', 'Europe/Berlin', /^Oct 25, 08:00 AM/],
  ['2026-10-25T07:00:00Z', 'Pacific/Kiritimati', /^Oct 25, 09:00 PM GMT\+14$/],
])('%s in %s', (nextRunAt, timeZone, expected) => {
  expect(nextRunText(nextRunAt, timeZone, 'en').replace(/\s/g, ' ')).toMatch(expected);
});

test('a time that can not be read is left out', () => expect(nextRunText('soon', 'Europe/Berlin', 'en')).toBe(''));

test('the zone of the device, and one that it does not know, need no name', () => {
  const here = nextRunText('2026-10-24T06:00:00Z', undefined, 'en');
  expect(here).not.toMatch(/GMT|UTC/);
  expect(nextRunText('2026-10-24T06:00:00Z', 'Mars/Olympus', 'en')).toBe(here);
});
