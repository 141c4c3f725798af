/** How things of the interface move, in numbers. */
export const springs = {
  snappy: { mass: 1, stiffness: 520, damping: 42, overshootClamping: false, energyThreshold: 0.0001 },
  card: { mass: 1, stiffness: 320, damping: 32, overshootClamping: false, energyThreshold: 0.0001 },
  size: { mass: 1, stiffness: 380, damping: 40, overshootClamping: true, energyThreshold: 0.0001 },
  sheet: { mass: 1, stiffness: 300, damping: 30, overshootClamping: true, energyThreshold: 0.0001 },
};

const STEPS = 18;

/** The way that a spring has pulled something at each step of its time. It does not swing over. */
export const springCurve = ({ mass, stiffness }: { mass: number; stiffness: number }, duration: number) =>
  Array.from({ length: STEPS + 1 }, (_, step) => {
    const pull = Math.sqrt(stiffness / mass) * (duration / 1000) * (step / STEPS);
    return step === STEPS ? 1 : 1 - (1 + pull) * Math.exp(-pull);
  });

export const FADE_IN_MS = 180;
export const FADE_OUT_MS = 140;
