import { CURRENCY_CODES } from './currency-codes';
import { type INumberFormatting, movePoint, NumberFormattingType } from './number-formatting';

/**
 * Codes that are words as well: "TOP 10", "COP 28" and "CUP 2026" are no amounts. Only five digits or more are one, and
 * digits with a separator.
 */
const WORDS = 'ALL|COP|CUP|PEN|TOP|TRY';

/**
 * A sign such as "€" or "R$", or a code such as "EUR". A code stands behind the amount, or apart before it: "CAD-1001" and
 * "CAD1001" are names of articles. "CAD1,001.00" is an amount, as a field writes it whose symbol is the code.
 */
const CURRENCY = new RegExp(
  [
    String.raw`(?:(?<![A-Za-z])[A-Z]{1,3})?\p{Sc}`,
    String.raw`(?<=^[-+(]?)(?:${CURRENCY_CODES})(?=\d+[.,]\d\d)`,
    String.raw`(?<=[\d.)] ?)(?:${CURRENCY_CODES})(?=\)?$)`,
    String.raw`(?<=^[-+(]? ?)(?!(?:${WORDS}) [-+(]?\d{1,4}(?![\d.,' ]))(?:${CURRENCY_CODES})(?= [-+(]?[\d.])`,
  ].join('|'),
  'gu',
);

/** Takes the place of a currency, which may stand on either side of the number but not in it. */
const UNIT = '¤';

const WHOLE = String.raw`\d{1,3}(?:(?<separator>[,' ])\d{3})(?:\k<separator>\d{3})*|\d+|(?=\.\d)`;
/** Spreadsheets copy large numbers as "1.23E+05". Without its sign an exponent is none: "12E4" is the name of an article. */
const NUMBER = new RegExp(
  String.raw`^(?<sign>[-+(]?)[${UNIT}% ]{0,4}(?<innerSign>[-+(]?) ?` +
    String.raw`(?<digits>(?:${WHOLE})(?:\.\d*)?(?<exponent>[eE][-+]\d+)?)[${UNIT}% ]{0,4}(?<end>\)?)[${UNIT}% ]{0,4}$`,
);

/** In India two digits stand between the separators: 12,34,567. */
const LAKHS = /(?<![\d.,])\d{1,2}(?:,\d\d)+,\d{3}(?![\d,])/;

/** Marks that tell the direction of a text. Hebrew, Arabic and Persian numbers are written with them. */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/** The digits and signs of other scripts, and the many kinds of minus, apostrophe and blank. */
const simplify = (text: string): string =>
  text
    .replace(DIRECTION_MARKS, '')
    .replace(/[！-～]/g, (wide) => String.fromCharCode(wide.charCodeAt(0) - 0xfee0))
    .replace(/[٠-٩۰-۹]/g, (digit) => String(digit.charCodeAt(0) % 16))
    .replaceAll('٫', '.')
    .replaceAll('٬', ',')
    .replaceAll('٪', '%')
    .replace(/[–−]/g, '-')
    .replaceAll('’', "'")
    .replace(LAKHS, (digits) => digits.replaceAll(',', ''))
    .replace(/\s+/g, ' ')
    .trim();

const readAmount = (amount: string): number | null => {
  const { sign, innerSign, digits, separator, exponent, end } = NUMBER.exec(amount)?.groups ?? {};
  const signs = `${sign}${innerSign}`;
  // Accountants write -5 as (5).
  if (!digits || signs.length > 1 || (signs === '(') !== (end === ')')) return null;
  // Before an exponent nobody separates the thousands. The comma of "1,234E+05" stands before decimals.
  if (separator && exponent) return null;
  const value = Number(digits.replace(/[,' ]/g, ''));
  if (!Number.isFinite(value)) return null;
  return signs === '-' || signs === '(' ? -value : value;
};

const swapSeparators = (amount: string): string => amount.replace(/[.,]/g, (mark) => (mark === '.' ? ',' : '.'));

/** How a text was written. */
export interface INumberNotation {
  /** What stands before the decimals: a point, unless the caller knows that it is a comma. */
  decimalSeparator?: string;
}

/**
 * Reads a number with nothing beside it but the symbol of the formatting, a currency or a percent sign. Null for all
 * else: "INV-1001" and "3 million" are no numbers. "1,5" is one only where a comma stands before the decimals, which the
 * caller has to say: the language of the process would make other values of the same text on another server.
 */
export const parseStringToNumber = (
  text: string,
  formatting?: INumberFormatting,
  decimalSeparator = '.',
): number | null => {
  const isCurrency = formatting?.type === NumberFormattingType.Currency;
  const withoutSymbol = isCurrency ? text.replace(formatting.symbol.trim(), UNIT) : text;
  const amount = simplify(withoutSymbol).replace(CURRENCY, UNIT);
  const readings = [amount];
  if (decimalSeparator === ',') {
    // Amounts are shown with a comma after the thousands, whatever the language.
    const isDecimalComma = !isCurrency && /,[^.,]*$/.test(amount);
    readings.splice(isDecimalComma ? 0 : 1, 0, swapSeparators(amount));
  }
  const value = readings.map(readAmount).find((one) => one !== null) ?? null;
  const isPercent = formatting?.type === NumberFormattingType.Percent || amount.includes('%');
  return value !== null && isPercent ? movePoint(value, -2) : value;
};
