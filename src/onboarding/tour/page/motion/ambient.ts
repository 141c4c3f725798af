/*
 * Keeps the artwork of a resting card in gentle, endless motion. A list with one entry for each
 * card describes elements and keyframes; AmbientLoops turns an entry into animations when that
 * card first plays, and from then on only plays or pauses them. It listens to nothing itself, so
 * update has to be called whenever rest, page visibility or the wish for stillness may have
 * changed.
 */
import { SOUND_BARS } from '../art/progress';

/** Keyframes, by default slow at both ends of each step. */
interface Loop {
  /**
   * Null when the card has no such element; make then leaves the loop out.
   */
  element: Element | null;
  frames: Keyframe[];
  ms: number;
  easing?: 'linear';
}

/**
 * Takes the settings first and the card later. The sense flips only the tilt, not the path: the
 * logo, with 6, -10 and -1, is at (6px, -10px) and -2 degrees at 30%, then at (-3.6px, 6.5px) and
 * 1.5 degrees at 72%. First and last frames are equal, so the loop has no jump.
 */
const float = (name: string, x: number, y: number, ms: number, sense: 1 | -1) => (card: Element) => {
  const at = (dx: number, dy: number, turn: number) => `translate(${dx}px, ${dy}px) rotate(${turn * sense}deg)`;
  const frames = [
    { transform: at(0, 0, 0) },
    { transform: at(x, y, 2), offset: 0.3 },
    { transform: at(-0.6 * x, -0.65 * y, -1.5), offset: 0.72 },
    { transform: at(0, 0, 0) },
  ];
  // Moves the wrapper inside the part, which leaves the transform of the part itself free.
  return { element: card.querySelector(`[data-part="${name}"] > .floats`), frames, ms };
};

/**
 * The peak falls between 20% and 52%, and has to stay before the 78% of the next frame, since
 * offsets may not go backwards. Remainders by 5 and by 7 together differ for all 35 bars, so no
 * two share both peak time and length: bar 0 peaks at 20% of 850 ms, bar 34 at 52% of 1720 ms.
 */
function soundBar(card: Element, k: number): Loop {
  const frames = [
    { transform: 'scaleY(1)' },
    { transform: `scaleY(${1.5 + 0.7 * Math.sin(0.83 * k) ** 2})`, offset: 0.2 + 0.08 * (k % 5) },
    { transform: 'scaleY(0.45)', offset: 0.78 },
    { transform: 'scaleY(1)' },
  ];
  return { element: card.querySelector(`[data-part="bar-${k}"] > b`), frames, ms: 850 + 145 * (k % 7) };
}

function orderBar(element: Element, k: number): Loop {
  // Three depths take turns: down to 0.3, 0.45 and 0.6, at 30%, 43% and 56%. Bars 0 and 3 have the
  // same frames but drift apart, as they last 2300 and 3020 ms.
  const low = { transform: `scaleY(${0.3 + 0.15 * (k % 3)})`, offset: 0.3 + 0.13 * (k % 3) };
  return { element, frames: [{ transform: 'scaleY(1)' }, low, { transform: 'scaleY(1)' }], ms: 2300 + 240 * k };
}

/** The shares of the rings, which the styles read. Browsers move them only once they know what they are. */
const SHARES = { '--customers': 63, '--first-share': 42, '--second-share': 73 };

function canMoveShares(): boolean {
  if (!('registerProperty' in CSS)) return false;
  for (const [name, percent] of Object.entries(SHARES)) {
    try {
      // As a registered percentage the value can glide; an unregistered one would jump half way.
      // It is not inherited, so an animated share holds on the ring itself and not on its
      // children.
      CSS.registerProperty({ name, syntax: '<percentage>', inherits: false, initialValue: `${percent}%` });
    } catch (error) {
      // Another tour on this page has told it already.
      if ((error as Error).name !== 'InvalidModificationError') return false;
    }
  }
  return true;
}

/**
 * The first and last frames are given no offset and fall to the start and the end.
 */
const shares = (first: number, second: number, offset?: number) =>
  ({ '--first-share': `${first}%`, '--second-share': `${second}%`, ...(offset && { offset }) }) as Keyframe;
const customers = (share: number, offset?: number) =>
  ({ '--customers': `${share}%`, ...(offset && { offset }) }) as Keyframe;

function rings(card: Element): Loop[] {
  if (!canMoveShares()) return [];
  // Each ring starts and ends at its registered initial value, 63 or 42 and 73, so starting the
  // loop causes no jump. A change to one needs the same change in the other.
  return [
    {
      element: card.querySelector('.donut.customers'),
      frames: [customers(63), customers(30, 0.35), customers(82, 0.7), customers(63)],
      ms: 5600,
    },
    {
      element: card.querySelector('.donut.shares'),
      frames: [shares(42, 73), shares(20, 51, 0.35), shares(61, 83, 0.7), shares(42, 73)],
      ms: 5600,
    },
  ];
}

/** What goes on moving on a card that rests. */
const LOOPS: ((card: Element) => Loop[])[] = [
  (card) =>
    [
      float('logo', 6, -10, 5400, -1),
      float('tool-0', -8, 7, 6100, 1),
      float('tool-1', 7, -9, 5700, -1),
      float('tool-2', -6, -8, 6600, 1),
    ].map((loop) => loop(card)),
  (card) => [
    {
      element: card.querySelector('.hand > .turns'),
      frames: [{ transform: 'rotate(0deg)' }, { transform: 'rotate(360deg)' }],
      ms: 16_000,
      easing: 'linear',
    },
  ],
  (card) => Array.from({ length: SOUND_BARS }, (_, k) => soundBar(card, k)),
  (card) => [...Array.from(card.querySelectorAll('.orders > i'), orderBar), ...rings(card)],
];

/** Keeps the artwork of the card in the centre moving a little. */
export class AmbientLoops {
  private readonly made = new Map<number, Animation[]>();
  private readonly playing = new Map<number, boolean>();

  constructor(private readonly isStill: () => boolean) {}

  update(card: Element, index: number, isResting: boolean) {
    const plays = isResting && !document.hidden && !this.isStill();
    // Repeated calls with the same answer stop here. Nothing is stored before the first call, so
    // even a first "no" passes and pauses the charts, whose clocks run from the beginning.
    if (this.playing.get(index) === plays) return;
    this.playing.set(index, plays);
    // Made only when first needed, and kept, so a card that rests again goes on from where it was
    // paused.
    if (plays && !this.made.has(index)) this.made.set(index, this.make(card, index));
    for (const loop of this.made.get(index) ?? []) {
      if (plays) loop.play();
      else loop.pause();
    }
    // The shapes of charts change by a clock of their own.
    for (const chart of card.querySelectorAll('svg')) {
      if (plays) chart.unpauseAnimations?.();
      else chart.pauseAnimations?.();
    }
  }

  private make(card: Element, index: number): Animation[] {
    // The empty list is stored as well, so a browser without this support is asked only once for
    // each card.
    if (!Element.prototype.animate) return [];
    return LOOPS[index](card).flatMap(({ element, frames, ms: duration, easing = 'ease-in-out' }) => {
      // Set on each frame, the easing shapes each step between two frames; as an option of the
      // animation it would shape the whole round.
      const steps = frames.map((frame) => ({ ...frame, easing }));
      return element ? [element.animate(steps, { duration, iterations: Infinity })] : [];
    });
  }

  destroy() {
    // Cancelling takes the effect off the elements, which fall back to their styles. With both
    // maps empty, a later update would build the loops anew.
    for (const loop of [...this.made.values()].flat()) loop.cancel();
    this.made.clear();
    this.playing.clear();
  }
}
