import * as fc from 'fast-check';

import { type IDatetimeFormatting, TimeFormatting } from '@/core/formatting/datetime-formatting';

import { CellValueType } from './cell-value-type';
import { DateFieldCore } from './date-field';

const dateField = (formatting: Partial<IDatetimeFormatting> = {}) =>
  Object.assign(new DateFieldCore(), {
    cellValueType: CellValueType.DateTime,
    options: { formatting: { date: 'D/M/YYYY', time: TimeFormatting.Hour24, timeZone: 'Asia/Tokyo', ...formatting } },
  });

test.each([
  ['5/3/2024 14:30', '2024-03-05T05:30:00.000Z'],
  ['5/3/2024', '2024-03-04T15:00:00.000Z'],
  ['05/03/2024', '2024-03-04T15:00:00.000Z'],
  ['5/3/2024 2:30pm', '2024-03-05T05:30:00.000Z'],
  ['5/3/2024 14:30 PM', null],
  ['5/3/2024 14:30:15', '2024-03-05T05:30:15.000Z'],
  ['31/2/2024', null],
  ['2024-03-05 14:30:15', '2024-03-05T05:30:15.000Z'],
  ['2024-03-05T14:30:00Z', '2024-03-05T14:30:00.000Z'],
  ['2024-03-05T14:30:00.000Z', '2024-03-05T14:30:00.000Z'],
  // In Tokyo this is still in the year before year 0, which the stored form can't hold.
  ['0000-01-01', null],
  ['next week', null],
])('"%s" is read as %s', (text, value) => {
  expect(dateField().convertStringToCellValue(text)).toBe(value);
});

test.each([
  ['MMMMdddd', 'a'.repeat(50_000)],
  ['D'.repeat(30), '1'.repeat(45)],
])('the pattern "%s" refuses a long text at once', (date, text) => {
  expect(dateField({ date }).convertStringToCellValue(text)).toBeNull();
});

test('a field without a time of day still reads one', () => {
  const field = dateField({ time: TimeFormatting.None });
  expect(['2024-03-05 14:30', '5/3/2024 2:30 PM'].map((text) => field.convertStringToCellValue(text))).toEqual([
    '2024-03-05T05:30:00.000Z',
    '2024-03-05T05:30:00.000Z',
  ]);
});

test('a number is an instant, unless it is beyond the years of the stored form', () => {
  expect([0, 8.64e15, NaN].map((value) => dateField().repair(value))).toEqual(['1970-01-01T00:00:00.000Z', null, null]);
});

test('a cell reads back from its own text', () => {
  const formattings = fc.record({
    date: fc.constantFrom(
      'YYYY-MM-DD',
      'D/M/YYYY',
      'M/D/YYYY',
      'MMMM D, YYYY',
      'DD.MM.YYYY',
      'ddd D MMM YYYY',
      'dddd, MMMM Do YY',
      'YYYY年M月D日',
      '[Day] D [of] MMMM YYYY',
    ),
    time: fc.constantFrom(TimeFormatting.Hour24, TimeFormatting.Hour12),
    // Zones whose clocks did not go back in these years, so that each text means one instant.
    timeZone: fc.constantFrom('UTC', 'Asia/Tokyo', 'Asia/Kathmandu', 'America/Phoenix', 'Pacific/Kiritimati'),
  });
  const minutes = fc.integer({ min: Date.UTC(2000, 0) / 60_000, max: Date.UTC(2068, 0) / 60_000 });
  fc.assert(
    fc.property(formattings, minutes, (formatting, minute) => {
      const value = new Date(minute * 60_000).toISOString();
      const field = dateField(formatting);
      expect(field.convertStringToCellValue(field.cellValue2String(value))).toBe(value);
      expect(field.validateCellValue(value).success).toBe(true);
    }),
    { numRuns: 2000 },
  );
});
