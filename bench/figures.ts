/** The value that so large a part of all values stays below; half of them, unless told otherwise. */
export const quantile = (values: number[], part = 0.5) =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length * part)];

export interface Figure {
  name: string;
  /** What was measured, in milliseconds unless told otherwise. */
  value: number;
  unit?: string;
  /** What it is compared with, measured in the same run. */
  baseline?: number;
  /** How many times the baseline it may be. */
  times?: number;
  /** How much it may be, whatever the baseline is. */
  most?: number;
  /** What to do when it is more. */
  remedy?: string;
}

const format = (value: number | undefined, unit: string) =>
  value === undefined || value === Infinity
    ? ''
    : `${value.toLocaleString('en', { maximumSignificantDigits: unit !== 'ms' ? 4 : value < 1 ? 2 : 3 })} ${unit}`;

const printRow = (name: string, ...cells: string[]) =>
  console.log(name.padEnd(60) + cells.map((cell) => cell.padStart(10)).join(''));

/** Prints each figure beside its baseline and its limit, and tells whether all hold. */
export function printFigures(figures: Figure[]): boolean {
  printRow('', 'measured', 'baseline', 'limit');
  const results = figures.map(({ name, value, unit = 'ms', baseline, times, most = Infinity, remedy }) => {
    const limit = Math.min(most, baseline === undefined || times === undefined ? Infinity : baseline * times);
    const holds = value <= limit;
    printRow(name, ...[value, baseline, limit].map((number) => format(number, unit)), holds ? '' : 'too much');
    if (!holds && remedy) console.log(`  ${remedy}`);
    return holds;
  });
  return results.every(Boolean);
}
