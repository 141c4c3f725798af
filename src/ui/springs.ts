/** How things of the interface move, in numbers. */
export const springs = {
  snappy: { mass: 1, stiffness: 520, damping: 42, overshootClamping: false, energyThreshold: 0.0001 },
  card: { mass: 1, stiffness: 320, damping: 32, overshootClamping: false, energyThreshold: 0.0001 },
  size: { mass: 1, stiffness: 380, damping: 40, overshootClamping: true, energyThreshold: 0.0001 },
  sheet: { mass: 1, stiffness: 300, damping: 30, overshootClamping: true, energyThreshold: 0.0001 },
};

export const FADE_IN_MS = 180;
export const FADE_OUT_MS = 140;
