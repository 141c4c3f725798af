import { formatDateTime } from './format-date-time';

jest.useFakeTimers({ now: new Date(2026, 0, 1, 15, 30) });

it.each([
  ['earlier today', new Date(2026, 0, 1, 9, 5), 'en', '09:05 AM'],
  ['earlier today in Chinese', new Date(2026, 0, 1, 15, 5), 'zh-Hant', '15:05'],
  ['later this year', new Date(2026, 2, 8), 'de', 'Mar 8'],
  ['yesterday, in another year', new Date(2025, 11, 31, 23, 59), 'en', 'Dec 31, 2025'],
])('%s', (_title, date, language, text) => {
  // Newer engines put a narrow space before the day period.
  const shown = (value: string | number) => formatDateTime(value, language).replace(/\s/g, ' ');
  expect([shown(date.getTime()), shown(date.toISOString())]).toEqual([text, text]);
});

it.each(['', 0, undefined, null, 'soon'])('%j is no date', (value) => {
  expect(formatDateTime(value, 'en')).toBe('');
});
