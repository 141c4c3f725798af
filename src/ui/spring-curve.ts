const STEPS = 18;

/**
 * How far a spring has moved something at each step of its duration, from 0 to 1. This spring doesn't swing beyond its
 * end.
 */
export const springCurve = ({ mass, stiffness }: { mass: number; stiffness: number }, duration: number) =>
  Array.from({ length: STEPS + 1 }, (_, step) => {
    const pull = Math.sqrt(stiffness / mass) * (duration / 1000) * (step / STEPS);
    return step === STEPS ? 1 : 1 - (1 + pull) * Math.exp(-pull);
  });
