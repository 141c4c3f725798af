import * as fc from 'fast-check';

import { datetimeFormattingSchema, formatDateToString, TimeFormatting } from './datetime-formatting';
import { parseDateTime } from './parse-date-time';
import { timeZoneStringSchema } from './time-zone';
import { isQuick } from '../../../test/quick';

const NEW_YORK = 'America/New_York';
const read = (text: string, timeZone: string) => {
  const instant = parseDateTime(text, timeZone);
  return Number.isNaN(instant) ? null : new Date(instant).toISOString();
};

test.each([
  ['Asia/Kathmandu', '2024-03-05T20:15:00.000Z', TimeFormatting.Hour24, '6/3/2024 02:00'],
  [NEW_YORK, '2024-07-01T03:59:00+00:00', TimeFormatting.Hour12, '30/6/2024 11:59 PM'],
  [NEW_YORK, '2024-07-01T04:00:00.000Z', TimeFormatting.Hour12, '1/7/2024 12:00 AM'],
  ['Asia/Tokyo', '0050-01-01T12:00:00.000Z', TimeFormatting.None, '1/1/0050'],
  ['Mars/Olympus', '2024-03-05T20:15:00.000Z', TimeFormatting.None, '2024-03-05T20:15:00.000Z'],
  ['UTC', 'tomorrow', TimeFormatting.None, 'tomorrow'],
])('in %s, %s is written with the time as %s: %s', (timeZone, value, time, text) => {
  expect(formatDateToString(value, { date: 'D/M/YYYY', time, timeZone })).toBe(text);
});

test.each([
  ['the offset of the text', '2024-03-05T14:30:00+02:00', 'Asia/Tokyo', '2024-03-05T12:30:00.000Z'],
  ['a negative offset, hours only', '2024-03-05 14:30:00-05', 'Asia/Tokyo', '2024-03-05T19:30:00.000Z'],
  ['"Z" without milliseconds', '2024-03-05T14:30:00Z', 'Asia/Tokyo', '2024-03-05T14:30:00.000Z'],
  ['a tenth of a second', '2024-03-05 14:30:00.5', 'UTC', '2024-03-05T14:30:00.500Z'],
  ['the first of two 01:30, when clocks go back', '2024-11-03 01:30', NEW_YORK, '2024-11-03T05:30:00.000Z'],
  ['the same in the east', '2024-10-27 02:30', 'Europe/Berlin', '2024-10-27T00:30:00.000Z'],
  ['no 02:30, when clocks go forward', '2024-03-10 02:30', NEW_YORK, '2024-03-10T07:30:00.000Z'],
  ['just after clocks went forward', '2024-03-10 03:00', NEW_YORK, '2024-03-10T07:00:00.000Z'],
  ['a day that Samoa left out', '2011-12-30 12:00', 'Pacific/Apia', '2011-12-30T22:00:00.000Z'],
  ['a day that does not exist', '2023-02-29', 'UTC', null],
  ['an hour that does not exist', '2024-03-05 24:00', 'UTC', null],
  ['a form that some engines read', 'March 5, 2024', 'UTC', null],
  ['a number', '1709649000000', 'UTC', null],
])('reads %s', (_title, text, timeZone, iso) => {
  expect(read(text, timeZone)).toBe(iso);
});

const zones = [
  'UTC',
  NEW_YORK,
  'Europe/London',
  'Asia/Kolkata',
  'Australia/Lord_Howe',
  'Pacific/Kiritimati',
  'Pacific/Apia',
];
const minutes = fc.integer({ min: Date.UTC(1900, 0) / 60_000, max: Date.UTC(2100, 0) / 60_000 });

test('a written date reads back as the first instant at which the clocks show it', () => {
  fc.assert(
    fc.property(minutes, fc.constantFrom(...zones), (minute, timeZone) => {
      const write = (instant: number) =>
        formatDateToString(new Date(instant).toISOString(), {
          date: 'YYYY-MM-DD',
          time: TimeFormatting.Hour24,
          timeZone,
        });
      const instant = minute * 60_000;
      const again = parseDateTime(write(instant), timeZone);
      expect(write(again)).toBe(write(instant));
      expect(again).toBeLessThanOrEqual(instant);
    }),
    { numRuns: 3000 },
  );
});

test.each([
  ['Do MMM', true],
  ['YYYY年M月', true],
  ['L', false],
  ['ddd', false],
  ['[Day]', false],
  ['', false],
])('%j is a pattern of a date: %s', (date, isPattern) => {
  expect(datetimeFormattingSchema.safeParse({ date, time: 'None', timeZone: 'UTC' }).success).toBe(isPattern);
});

test('a long row of brackets that nothing closes is read in no time', () => {
  const check = () => datetimeFormattingSchema.shape.date.safeParse('['.repeat(200_000)).success;
  expect(check()).toBe(false);
  expect(isQuick(check)).toBe(true);
});

test('a zone takes the memory of one clock, however it is spelled', () => {
  const createClock = jest.spyOn(Intl, 'DateTimeFormat');
  const names = ['Europe/Vaduz', 'europe/vaduz', 'EUROPE/Vaduz'];
  expect(names.map((name) => timeZoneStringSchema.safeParse(name).success)).toEqual([true, true, true]);
  expect(createClock).toHaveBeenCalledTimes(1);
  createClock.mockRestore();
});

test('a time zone is a name that the engine knows', () => {
  const accepts = (name: string) => timeZoneStringSchema.safeParse(name).success;
  expect(['Europe/Berlin', 'UTC', 'Mars/Olympus', '+05:00', ''].map(accepts)).toEqual([
    true,
    true,
    false,
    false,
    false,
  ]);
  expect(datetimeFormattingSchema.safeParse({ date: 'YYYY', time: 'None', timeZone: 'Mars/Olympus' }).success).toBe(
    false,
  );
});
