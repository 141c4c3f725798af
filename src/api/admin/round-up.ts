/** Rounds up to a whole number. Binary noise, as in 311.00000000000006, does not count. */
export const roundUp = (value: number) => Math.ceil(Number(value.toFixed(6)));
