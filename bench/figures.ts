/** The value below which this part of all values lies. Without `part`, this is the median. */
export const quantile = (values: number[], part = 0.5) =>
  [...values].sort((a, b) => a - b)[Math.floor(values.length * part)];

export interface Figure {
  name: string;
  /** The measured value, in milliseconds unless `unit` says otherwise. */
  value: number;
  unit?: string;
  /** A value from the same run, for comparison. */
  baseline?: number;
  /** The limit, as a multiple of the baseline. */
  times?: number;
  /** The limit, whatever the baseline is. */
  most?: number;
  /** Advice that is printed when the value is over the limit. */
  remedy?: string;
}

const format = (value: number | undefined, unit: string) =>
  value === undefined || value === Infinity
    ? ''
    : `${value.toLocaleString('en', { maximumSignificantDigits: unit !== 'ms' ? 4 : value < 1 ? 2 : 3 })} ${unit}`;

const printRow = (name: string, ...cells: string[]) =>
  console.log(name.padEnd(60) + cells.map((cell) => cell.padStart(10)).join(''));

/** Prints each figure with its baseline and its limit, and says whether all figures are within their limits. */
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
