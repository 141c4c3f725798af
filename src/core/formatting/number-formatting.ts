import { z } from 'zod';

export enum NumberFormattingType {
  Decimal = 'decimal',
  Percent = 'percent',
  Currency = 'currency',
}

const precisionSchema = z.int().min(0).max(10).meta({ description: 'The number of decimals' });

export const numberFormattingSchema = z.discriminatedUnion('type', [
  z.object({ type: z.literal(NumberFormattingType.Decimal), precision: precisionSchema }),
  z.object({ type: z.literal(NumberFormattingType.Percent), precision: precisionSchema }),
  z.object({
    type: z.literal(NumberFormattingType.Currency),
    precision: precisionSchema,
    symbol: z.string().meta({ description: 'The sign that stands before the amount' }),
  }),
]);
export type INumberFormatting = z.infer<typeof numberFormattingSchema>;

export const defaultNumberFormatting: INumberFormatting = { type: NumberFormattingType.Decimal, precision: 2 };

/** Moves the decimal point in the number's text: multiplying by 100 would turn 0.285 into 28.499999999999996. */
export const movePoint = (value: number, places: number): number => {
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/**
 * Rounds half a cent up. In binary, 1.005 is a little less than 1.005, so the decimal point is moved in the text of the
 * number. The value must not be below 0. A very large value has no decimals left to round.
 */
export const roundTo = (value: number, places: number, toWhole = Math.round): number => {
  const moved = movePoint(value, places);
  return moved < Number.MAX_SAFE_INTEGER ? movePoint(toWhole(moved), -places) : value;
};

/** Writes the decimals that the number has, and then zeros: `toFixed` would write 1234567.891 as 1234567.8910000001. */
const writeDecimals = (value: number, places: number): string => {
  const text = String(value);
  const own = /^\d+\.(\d+)$/.exec(text)?.[1].length ?? Infinity;
  return own <= places ? text + '0'.repeat(places - own) : value.toFixed(places);
};

/** The places in the whole part of a number where a separator for the thousands goes. */
const THOUSANDS = /(?<!\.\d*)\B(?=(?:\d{3})+(?!\d))/g;

export const formatNumberToString = (value: number | null | undefined, formatting: INumberFormatting): string => {
  if (value == null) return '';
  const { type, precision } = formatting;
  const isPercent = type === NumberFormattingType.Percent;
  const digits = writeDecimals(roundTo(Math.abs(isPercent ? movePoint(value, 2) : value), precision), precision);
  const sign = value < 0 && Number(digits) !== 0 ? '-' : '';
  if (isPercent) return `${sign}${digits}%`;
  if (type !== NumberFormattingType.Currency) return `${sign}${digits}`;
  return `${sign}${formatting.symbol}${digits.replace(THOUSANDS, ',')}`;
};
