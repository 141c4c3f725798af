import { CURRENCY_CODES } from './currency-codes';
import { type INumberFormatting, movePoint, NumberFormattingType } from './number-formatting';

/**
 * Codes of currencies that are words as well: "TOP 10", "COP 28" and "CUP 2026" are no amounts. Behind these codes only
 * a number with a separator or with five digits and more is an amount.
 */
const WORDS = 'ALL|COP|CUP|PEN|TOP|TRY';

/**
 * A sign such as "€" or "R$", or a code such as "EUR". A code follows the amount, or stands before it with a blank
 * between them: "CAD-1001" and "CAD1001" are names of articles. Only a number with decimals or a separator may follow a
 * code directly, as in "CAD1,001.00": so writes a field whose symbol is the code.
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

/** Replaces the currency in the text, so that one pattern finds it on either side of the number, and nowhere in it. */
const UNIT = '¤';

const WHOLE = String.raw`\d{1,3}(?:(?<separator>[,' ])\d{3})(?:\k<separator>\d{3})*|\d+|(?=\.\d)`;

/**
 * An amount with its signs. It may end with an exponent, since spreadsheets copy large numbers as "1.23E+05". An
 * exponent needs its sign: "12E4" is the name of an article.
 */
const NUMBER = new RegExp(
  String.raw`^(?<sign>[-+(]?)[${UNIT}% ]{0,4}(?<innerSign>[-+(]?) ?` +
    String.raw`(?<digits>(?:${WHOLE})(?:\.\d*)?(?<exponent>[eE][-+]\d+)?)[${UNIT}% ]{0,4}(?<end>\)?)[${UNIT}% ]{0,4}$`,
);

/** In India, numbers are written with separators after two digits: 12,34,567. */
const LAKHS = /(?<![\d.,])\d{1,2}(?:,\d\d)+,\d{3}(?![\d,])/;

/** Invisible marks that tell the direction of a text. Hebrew, Arabic and Persian numbers are written with them. */
const DIRECTION_MARKS = /[\u061c\u200e\u200f\u202a-\u202e\u2066-\u2069]/g;

/**
 * Replaces the digits and signs of other scripts, and the many kinds of minus, apostrophe and blank, by the plain ones.
 */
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
  // No number has both separators for its thousands and an exponent. In "1,234E+05" the comma stands before decimals.
  if (separator && exponent) return null;
  const value = Number(digits.replace(/[,' ]/g, ''));
  if (!Number.isFinite(value)) return null;
  return signs === '-' || signs === '(' ? -value : value;
};

const swapSeparators = (amount: string): string => amount.replace(/[.,]/g, (mark) => (mark === '.' ? ',' : '.'));

/** How the number in a text was written. */
export interface INumberNotation {
  /**
   * The character before the decimals. It is a point, unless the caller knows that the text was written with a comma.
   */
  decimalSeparator?: string;
}

/**
 * Reads a number. Beside it, only the symbol of the formatting, a currency or a percent sign may stand: "INV-1001" and
 * "3 million" give null. "1,5" is a number only if the caller says that a comma stands before the decimals. This is not
 * taken from the language of the process, because the same text would give another value on another server.
 */
export const parseStringToNumber = (
  text = '',
  formatting?: INumberFormatting,
  decimalSeparator = '.',
): number | null => {
  const isCurrency = formatting?.type === NumberFormattingType.Currency;
  const withoutSymbol = isCurrency ? text.replace(formatting.symbol.trim(), UNIT) : text;
  const amount = simplify(withoutSymbol).replace(CURRENCY, UNIT);
  const readings = [amount];
  if (decimalSeparator === ',') {
    // In amounts of money, a comma stands before the thousands in every language, as fields show them.
    const isDecimalComma = !isCurrency && /,[^.,]*$/.test(amount);
    readings.splice(isDecimalComma ? 0 : 1, 0, swapSeparators(amount));
  }
  const value = readings.map(readAmount).find((one) => one !== null) ?? null;
  const isPercent = formatting?.type === NumberFormattingType.Percent || amount.includes('%');
  return value !== null && isPercent ? movePoint(value, -2) : value;
};
