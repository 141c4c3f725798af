/** The value that so large a part of all values stays below; half of them, unless told otherwise. */
export const quantile = (values: number[], part = 0.5) =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length * part)];

export interface Figure {
  name: string;
  /** What was measured, in milliseconds. */
  value: number;
  /** What it is compared with, measured in the same run. */
  baseline?: number;
  /** How many times the baseline it may be. */
  times?: number;
  /** How much it may be, whatever the baseline is. */
  most?: number;
}

const inMs = (value: number | undefined) =>
  value === undefined || value === Infinity
    ? ''
    : `${value.toLocaleString('en', { maximumSignificantDigits: value < 1 ? 2 : 3 })} ms`;

const printRow = (name: string, ...cells: string[]) =>
  console.log(name.padEnd(60) + cells.map((cell) => cell.padStart(10)).join(''));

/** Prints each figure beside its baseline and its limit, and tells whether all hold. */
export function printFigures(figures: Figure[]): boolean {
  printRow('', 'measured', 'baseline', 'limit');
  const results = figures.map(({ name, value, baseline, times = Infinity, most = Infinity }) => {
    const limit = Math.min(most, baseline === undefined ? Infinity : baseline * times);
    printRow(name, inMs(value), inMs(baseline), inMs(limit), value > limit ? 'too slow' : '');
    return value <= limit;
  });
  return results.every(Boolean);
}
