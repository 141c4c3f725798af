const STEPS = 18;

/** The way that a spring has pulled something at each step of its time. It does not swing over. */
export const springCurve = ({ mass, stiffness }: { mass: number; stiffness: number }, duration: number) =>
  Array.from({ length: STEPS + 1 }, (_, step) => {
    const pull = Math.sqrt(stiffness / mass) * (duration / 1000) * (step / STEPS);
    return step === STEPS ? 1 : 1 - (1 + pull) * Math.exp(-pull);
  });
