import type { MovingParts } from './moving-parts';
import { momentOf, posesOf } from './poses';

const SAMPLES = 240;

interface Sample extends Record<string, string | number> {
  offset: number;
}

const isEqual = (one: Sample, other: Sample) =>
  Object.keys(one).every((name) => name === 'offset' || one[name] === other[name]);

/** What does not change for a while needs only its two ends. */
const withoutRepeats = (samples: Sample[]) =>
  samples.filter((one, k) => !k || k === SAMPLES || !isEqual(one, samples[k - 1]) || !isEqual(one, samples[k + 1]));

/** The opening of the first card, worked out at once and played by the browser itself. */
export class BakedOpening {
  private animations: Animation[] = [];

  get active() {
    return this.animations.length > 0;
  }

  /** Gives false where elements can't be animated so. */
  play(parts: MovingParts, duration: number, startTime: number): boolean {
    if (!Element.prototype.animate) return false;
    const moments = Array.from({ length: SAMPLES + 1 }, (_, k) => posesOf(0, momentOf(0, 0, k / SAMPLES, false)));
    parts.paint(moments[SAMPLES]);
    for (const name of Object.keys(moments[SAMPLES])) {
      const element = parts.get(name);
      if (!element) continue;
      const samples = moments.map((poses, k): Sample => ({ ...poses[name], offset: k / SAMPLES }));
      const animation = element.animate(withoutRepeats(samples), { duration, fill: 'both' });
      animation.startTime = startTime;
      this.animations.push(animation);
    }
    return true;
  }

  cancel() {
    for (const animation of this.animations) animation.cancel();
    this.animations = [];
  }
}
