/** So many digits of a number are reliable. Further ones may come from its binary form. */
const SURE_DIGITS = 15;

export const dropBinaryNoise = (value: number): number =>
  Number.isInteger(value) ? value : Number(value.toPrecision(SURE_DIGITS));

/**
 * Whether the value has few decimals apart from binary noise, as 0.30000000000000004 has. A third has decimals without
 * end, and is left alone: three rounded thirds would not make 1.
 */
const isNoisyDecimal = (value: number): boolean => /000(?:e|$)/.test(value.toPrecision(SURE_DIGITS));

/** Removes binary noise from a result: the engine gives 2.9999999999999996 for the logarithm of 1000. */
export const tidy = (value: number): number => (isNoisyDecimal(value) ? dropBinaryNoise(value) : value);

/** A decimal number as a whole number of units: 1.25 is 125 units with 2 decimal places. */
interface IWhole {
  units: bigint;
  places: number;
}

const toNumber = ({ units, places }: IWhole): number => Number(`${units}e${-places}`);

/** The decimal numbers in units of the same size. */
const toWholes = (values: readonly number[]): IWhole[] => {
  const written = values.map((value) => {
    const [number, exponent = 0] = String(value).split('e');
    const [whole, decimals = ''] = number.split('.');
    return { digits: whole + decimals, places: decimals.length - Number(exponent) };
  });
  const places = written.reduce((most, one) => Math.max(most, one.places), 0);
  return written.map((one) => ({ units: BigInt(one.digits + '0'.repeat(places - one.places)), places }));
};

/**
 * Computes as people do on paper, where 0.1 + 0.2 is 0.3. Whole numbers are left to the engine, which is exact as long
 * as it has room for all of their digits.
 */
const reckon = (values: readonly number[], onPaper: (wholes: readonly IWhole[]) => IWhole, byEngine: number): number =>
  values.every(Number.isSafeInteger) || !Number.isFinite(byEngine) ? byEngine : toNumber(onPaper(toWholes(values)));

export const sum = (values: readonly number[]): number =>
  reckon(
    values,
    (wholes) => wholes.reduce((left, right) => ({ ...left, units: left.units + right.units })),
    values.reduce((left, right) => left + right, 0),
  );

/** The remainder of a division. It has the sign of the divisor, as in a spreadsheet. */
export const getRemainder = (value: number, divisor: number): number => {
  const rest = reckon([value, divisor], ([a, b]) => ({ ...a, units: a.units % b.units }), value % divisor);
  return rest && rest < 0 !== divisor < 0 ? sum([rest, divisor]) : rest;
};

/**
 * On paper, a product or quotient may have more digits than a number can hold. Then the engine's result is as good, and
 * better where a value stands for 1 / 3: three times that is 1.
 */
const choose = (onPaper: number, byEngine: number): number =>
  Number(onPaper.toPrecision(SURE_DIGITS)) === onPaper ? onPaper : byEngine;

const multiplyAll = (values: readonly number[], byEngine: number): number => {
  const times = (left: IWhole, right: IWhole) => ({
    units: left.units * right.units,
    places: left.places + right.places,
  });
  return choose(
    reckon(values, (wholes) => wholes.reduce(times), byEngine),
    byEngine,
  );
};

export const multiply = (left: number, right: number): number => multiplyAll([left, right], left * right);

/**
 * With an exponent above `SURE_DIGITS`, a number with decimals gives more digits than can be held. Then the engine's
 * result is as good.
 */
export const raise = (value: number, exponent: number): number =>
  Number.isInteger(exponent) && exponent > 0 && exponent <= SURE_DIGITS
    ? multiplyAll(Array<number>(exponent).fill(value), value ** exponent)
    : value ** exponent;

export const divide = (value: number, divisor: number): number => {
  const split = ([a, b]: readonly IWhole[]) => {
    const places = Math.max(0, 2 * SURE_DIGITS + String(b.units).length - String(a.units).length);
    return { units: BigInt(a.units + '0'.repeat(places)) / b.units, places };
  };
  return choose(reckon([value, divisor], split, value / divisor), value / divisor);
};
