export interface EdgeWash {
  /** The edge that the wash is pinned to and solid at. */
  edge: 'top' | 'bottom';
  height: number;
  /** How far from the edge the wash stays solid. */
  washStart?: number;
  /** Over what length it then fades out; without one, over the rest of its height. */
  washLength?: number;
}

interface Stop {
  position: number;
  opacity: number;
}

const FADE_STEPS = 6;

/** A fade that starts and ends gently, as a gradient's stops from the top down. */
export function washStops({ edge, height, washStart = 0, washLength = height }: EdgeWash): Stop[] {
  const start = Math.min(1, Math.max(0, washStart / height));
  const end = Math.min(1, start + Math.max(0, washLength) / height);

  const stops = Array.from({ length: FADE_STEPS + 1 }, (_, step) => {
    const t = step / FADE_STEPS;
    return { position: start + t * (end - start), opacity: 1 - t * t * (3 - 2 * t) };
  });
  if (start > 0) stops.unshift({ position: 0, opacity: 1 });
  if (end < 1) stops.push({ position: 1, opacity: 0 });
  if (edge === 'top') return stops;
  return stops.map(({ position, opacity }) => ({ position: 1 - position, opacity })).reverse();
}
