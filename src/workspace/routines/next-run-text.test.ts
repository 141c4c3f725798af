import { nextRunText } from './next-run-text';

const BERLIN = 'Europe/Berlin';

// The clocks go back in the night to the 25th.
test.each([
  ['2026-10-24T06:00:00Z', BERLIN, 'Oct 24, 08:00 AM'],
  ['2026-10-25T07:00:00Z', BERLIN, 'Oct 25, 08:00 AM'],
  ['2026-10-25T07:00:00Z', 'America/New_York', 'Oct 25, 08:00 AM GMT+1'],
  ['2026-10-24T22:30:00Z', 'America/New_York', 'Oct 25, 12:30 AM GMT+2'],
])('%s on a device in %s', (nextRunAt, deviceTimeZone, expected) => {
  expect(nextRunText(nextRunAt, BERLIN, deviceTimeZone, 'en').replace(/\s/g, ' ')).toBe(expected);
});

test('a zone that the device does not know gives the time of the device', () => {
  const here = nextRunText('2026-10-24T06:00:00Z', BERLIN, BERLIN, 'en').slice(0, 4);
  expect(nextRunText('2026-10-24T06:00:00Z', 'Mars/Olympus', BERLIN, 'en')).toContain(here);
});
