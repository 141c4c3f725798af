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
const movePoint = (value: number, places: number): number => {
  const [digits, exponent = 0] = String(value).split('e');
  return Number(`${digits}e${Number(exponent) + places}`);
};

/** The places in the whole part of a number where a separator goes. */
const THOUSANDS = /(?<!\.\d*)\B(?=(?:\d{3})+(?!\d))/g;

export const formatNumberToString = (value: number | null | undefined, formatting: INumberFormatting): string => {
  if (value == null) return '';
  const isPercent = formatting.type === NumberFormattingType.Percent;
  const digits = Math.abs(isPercent ? movePoint(value, 2) : value).toFixed(formatting.precision);
  const sign = value < 0 && Number(digits) !== 0 ? '-' : '';
  if (isPercent) return `${sign}${digits}%`;
  if (formatting.type !== NumberFormattingType.Currency) return `${sign}${digits}`;
  return `${sign}${formatting.symbol}${digits.replace(THOUSANDS, ',')}`;
};

/** One number, with or without thousands separators, that a currency or unit may stand before or after. */
const NUMBER = /^([-+]?)[^\d.,+()-]*([-+]?(?:\d{1,3}(?:,\d{3})+|\d+|(?=\.\d))(?:\.\d*)?(?:e[-+]?\d+)?)[^\d.,+()-]*$/i;

/** Null for a text without a number, and for one that could mean several, such as "3 of 4" or "1,5". */
export const parseStringToNumber = (text: string, formatting?: INumberFormatting): number | null => {
  const symbol = formatting?.type === NumberFormattingType.Currency ? formatting.symbol : '';
  const amount = text.replace(symbol, '').replace(/[–−]/, '-').trim();
  const [, sign, digits] = NUMBER.exec(amount) ?? [];
  if (!digits) return null;
  const value = Number(`${sign}${digits.replaceAll(',', '')}`);
  if (!Number.isFinite(value)) return null;
  const isPercent = formatting?.type === NumberFormattingType.Percent || amount.includes('%');
  return isPercent ? movePoint(value, -2) : value;
};
