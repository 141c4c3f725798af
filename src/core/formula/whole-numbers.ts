import { movePoint } from '@/core/formatting/number-formatting';

const countDecimals = (value: number): number => String(value).split('.')[1]?.length ?? 0;

/**
 * Computes with whole numbers, which are exact in binary as well: 8.7 - 8.6 is 0.1, and nothing is left of 1.15 after 23
 * times 0.05.
 */
export const inWholeNumbers = (values: readonly number[], compute: (values: readonly number[]) => number): number => {
  const places = values.reduce((most, value) => Math.max(most, countDecimals(value)), 0);
  const wholes = values.map((value) => movePoint(value, places));
  // Larger ones are no more exact than the decimals themselves.
  if (!places || !wholes.every(Number.isSafeInteger)) return compute(values);
  return movePoint(compute(wholes), -places);
};

export const sum = (values: readonly number[]): number =>
  inWholeNumbers(values, (wholes) => wholes.reduce((left, right) => left + right, 0));
