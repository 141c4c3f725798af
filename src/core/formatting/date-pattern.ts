import { dayjs } from './dayjs';
import { fromClockTime, toClockTime } from './time-zone';

const NUMBER = String.raw`(\d{1,2})`;
const WORD = String.raw`(\p{L}+)`;

/** What stands for a part of a date in a pattern, and how that part is read. */
const TOKENS: Readonly<Record<string, string>> = {
  YYYY: String.raw`(\d{4})`,
  YY: String.raw`(\d\d)`,
  MMMM: WORD,
  MMM: WORD,
  MM: NUMBER,
  M: NUMBER,
  Do: String.raw`(\d{1,2})\p{L}{2}`,
  DD: NUMBER,
  D: NUMBER,
  dddd: WORD,
  ddd: WORD,
  dd: WORD,
  d: String.raw`(\d)`,
  HH: NUMBER,
  H: NUMBER,
  hh: NUMBER,
  h: NUMBER,
  A: '([ap]m)',
  a: '([ap]m)',
  mm: NUMBER,
  m: NUMBER,
  ss: NUMBER,
  s: NUMBER,
  SSS: String.raw`(\d{3})`,
  ZZ: String.raw`([-+]\d{4})`,
  Z: String.raw`([-+]\d\d:\d\d)`,
};
const PIECE = new RegExp(String.raw`\[(?<literal>[^\]]*)\]|(?<token>${Object.keys(TOKENS).join('|')})|[^]`, 'gu');

const MONTHS = Array.from({ length: 12 }, (_, month) => dayjs.utc(Date.UTC(2000, month)).format('MMM').toLowerCase());

const writeOffset = (milliseconds: number, separator: string): string => {
  const minutes = Math.round(Math.abs(milliseconds) / 60_000);
  const [hours, rest] = [Math.floor(minutes / 60), minutes % 60].map((part) => String(part).padStart(2, '0'));
  return `${milliseconds < 0 ? '-' : '+'}${hours}${separator}${rest}`;
};

/** The date library knows no ordinals, and takes what clocks show for UTC. */
const writeClockTime = (clockTime: number, offset: number, pattern: string): string => {
  const clock = dayjs.utc(clockTime);
  const written = pattern.replace(PIECE, (piece) => {
    if (piece === 'Do') return dayjs.Ls.en.ordinal!(clock.date()) as string;
    if (piece === 'Z') return `[${writeOffset(offset, ':')}]`;
    return piece === 'ZZ' ? `[${writeOffset(offset, '')}]` : piece;
  });
  return clock.format(written);
};

/** Throws a RangeError when the engine does not know the zone. */
export const writeByPattern = (instant: number, pattern: string, timeZone: string): string => {
  const clockTime = toClockTime(instant, timeZone);
  return writeClockTime(clockTime, clockTime - instant, pattern);
};

/** A leading zero more or less, the case of letters and the number of blanks make no other date. */
const simplify = (text: string): string =>
  text
    .toLowerCase()
    .replace(/(?<!\d)0+(?=\d)/g, '')
    .replace(/\s+/g, '');

/** A pattern shows a date when it has a year, a month or a day. */
export const hasDate = (pattern: string): boolean =>
  [...pattern.matchAll(PIECE)].some(({ groups }) => /^[YMD]/.test(groups?.token ?? ''));

const escape = (text: string): string => text.replace(/[\\^$.*+?()[\]{}|/]/g, '\\$&');

/** What the text has for each kind of token, named by its first letter; undefined when it has another form. */
const readParts = (text: string, pattern: string): Readonly<Record<string, string>> | undefined => {
  const kinds: string[] = [];
  const source = pattern.replace(PIECE, (piece, literal?: string, token?: string) => {
    if (!token) return /^\s$/.test(piece) ? String.raw`\s*` : escape(literal ?? piece);
    kinds.push(token === 'a' ? 'A' : token[0]);
    return TOKENS[token];
  });
  const [, ...parts] = new RegExp(`^${source}$`, 'iu').exec(text) ?? [];
  return parts.length ? Object.fromEntries(parts.map((part, at) => [kinds[at], part.toLowerCase()])) : undefined;
};

const readYear = (year: string): number => (year.length > 2 ? 0 : Number(year) > 68 ? 1900 : 2000) + Number(year);
const readMonth = (month: string): number => (/\d/.test(month) ? Number(month) - 1 : MONTHS.indexOf(month.slice(0, 3)));
const readHour = (hour: string, half?: string): number =>
  half ? (Number(hour) % 12) + (half === 'pm' ? 12 : 0) : Number(hour);
const readOffset = (offset: string): number =>
  Number(`${offset[0]}1`) * (Number(offset.slice(1, 3)) * 60 + Number(offset.slice(-2))) * 60_000;

/**
 * The instant that a text names in the form of a pattern, by the clocks of the zone; NaN for a text of another form or
 * for no date. What a date lacks before its greatest part is today's.
 */
export const parseByPattern = (text: string, pattern: string, timeZone: string): number => {
  const parts = readParts(text.trim(), pattern);
  if (!parts) return NaN;
  const { Y, M, D, H, h, A, m = 0, s = 0, S = 0, Z } = parts;
  const today = dayjs.utc(toClockTime(Date.now(), timeZone));
  const year = Y ? readYear(Y) : today.year();
  const month = M ? readMonth(M) : Y ? 0 : today.month();
  const clock = new Date(0);
  clock.setUTCFullYear(year, month, D ? parseInt(D, 10) : Y || M ? 1 : today.date());
  const clockTime = clock.setUTCHours(H ? Number(H) : readHour(h ?? '0', A), Number(m), Number(s), Number(S));
  const offset = Z ? readOffset(Z) : 0;
  // 30 February would be 1 March, and a weekday may be that of another date.
  if (simplify(writeClockTime(clockTime, offset, pattern)) !== simplify(text)) return NaN;
  return Z ? clockTime - offset : fromClockTime(clockTime, timeZone);
};
