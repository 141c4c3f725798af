/** Curves of motion. Each takes any number and gives one from 0 to 1, unless it says otherwise. */

export const clamp = (value: number, low = 0, high = 1) => Math.min(high, Math.max(low, value));

/** Fast at first, then ever slower. */
export const easeOut = (value: number) => 1 - (1 - clamp(value)) ** 3;

/** Slow at both ends. */
export function smooth(value: number) {
  const x = clamp(value);
  return x * x * (3 - 2 * x);
}

/** How far the value has come between two others. */
export const within = (value: number, from: number, to: number) => clamp((value - from) / (to - from));

export const blend = (from: number, to: number, share: number) => from + (to - from) * share;

/** The share of a page turn that it takes to come up to speed, and to stop again. */
const RAMP = 0.12;

/** An even speed between a short start and a short stop. */
export function turnEasing(u: number) {
  if (u < RAMP) return u ** 2 / (2 * RAMP * (1 - RAMP));
  if (u > 1 - RAMP) return 1 - (1 - u) ** 2 / (2 * RAMP * (1 - RAMP));
  return (u - RAMP / 2) / (1 - RAMP);
}
