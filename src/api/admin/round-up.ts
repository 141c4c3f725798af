/** The next whole number, where the noise of floating-point arithmetic (311.00000000000006) does not count as more. */
export const roundUp = (value: number) => Math.ceil(Number(value.toFixed(6)));
