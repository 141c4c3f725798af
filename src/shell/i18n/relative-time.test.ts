import { i18n, initI18n } from './i18n';
import { relativeTime } from './relative-time';

jest.mock('@/device/locale', () => ({
  ...jest.requireActual('@/device/locale'),
  getDeviceLocale: () => ({ languageCode: 'en', regionCode: 'GB' }),
}));
beforeAll(initI18n);

const SECOND = 1000;
const MINUTE = 60 * SECOND;
const HOUR = 60 * MINUTE;
const DAY = 24 * HOUR;
const now = Date.parse('2026-03-20T12:00:00Z');
const ago = (milliseconds: number) => relativeTime(new Date(now - milliseconds).toISOString(), i18n.t, now);

test.each([
  [-5 * MINUTE, 'just now'],
  [29 * SECOND, 'just now'],
  [30 * SECOND, '1 min ago'],
  [59 * MINUTE + 29 * SECOND, '59 min ago'],
  [59 * MINUTE + 30 * SECOND, '1 h ago'],
  [89 * MINUTE + 30 * SECOND, '2 h ago'],
  [23 * HOUR + 29 * MINUTE + 30 * SECOND, '1 d ago'],
  [6 * DAY + 11 * HOUR + 29 * MINUTE, '6 d ago'],
  [6 * DAY + 11 * HOUR + 30 * MINUTE, '14/03/2026'],
])('%s ms ago: %s', (milliseconds, text) => expect(ago(milliseconds)).toBe(text));

test.each([undefined, null, '', 'yesterday'])('no text for %p', (time) =>
  expect(relativeTime(time, i18n.t, now)).toBe(''),
);
