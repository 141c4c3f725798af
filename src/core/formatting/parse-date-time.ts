import { fromClockTime } from './time-zone';

const DATE = String.raw`(?<year>\d{4})(?:[-/]?(?<month>\d{1,2})(?:[-/]?(?<day>\d{1,2}))?)?`;
const TIME = String.raw`(?<hour>\d{1,2})(?::(?<minute>\d{1,2})(?::(?<second>\d{1,2})(?:\.(?<fraction>\d+))?)?)?`;
const ZONE = String.raw`(?:(?<utc>Z)|(?<sign>[+-])(?<ahead>[01]\d|2[0-3]):?(?<aheadMinutes>[0-5]\d)?)`;
const DATE_TIME = new RegExp(String.raw`^${DATE}(?:(?:T|\s+)${TIME}\s*${ZONE}?)?$`, 'i');

/**
 * Writes an instant as it is stored. The stored form has four digits for the year, so instants beyond them give null.
 */
export const writeDateTime = (instant: number): string | null => {
  const text: string | null = new Date(instant).toJSON();
  return text && /^\d/.test(text) ? text : null;
};

/**
 * Reads a year with or without month, day and time of day. The time is the one on the clocks of the given zone, unless
 * the text has a "Z" or an offset of its own. Any other text gives NaN. The date parsers of the engines would accept
 * more forms, but not all engines the same.
 */
export const parseDateTime = (text: string, timeZone: string): number => {
  const parts = DATE_TIME.exec(text.trim())?.groups;
  if (!parts) return NaN;
  const [month, day, hour, minute, second] = [
    parts.month ?? '1',
    parts.day ?? '1',
    parts.hour ?? '0',
    parts.minute ?? '0',
    parts.second ?? '0',
  ].map((part) => part.padStart(2, '0'));
  const milliseconds = (parts.fraction ?? '').slice(0, 3).padEnd(3, '0');
  const iso = `${parts.year}-${month}-${day}T${hour}:${minute}:${second}.${milliseconds}Z`;
  const clockTime = Date.parse(iso);
  // Some engines read 30 February as 1 March.
  if (Number.isNaN(clockTime) || new Date(clockTime).toISOString() !== iso) return NaN;
  if (parts.utc) return clockTime;
  if (!parts.sign) return fromClockTime(clockTime, timeZone);
  const minutesAhead = Number(parts.ahead) * 60 + Number(parts.aheadMinutes ?? 0);
  return clockTime - Number(`${parts.sign}${minutesAhead}`) * 60_000;
};
