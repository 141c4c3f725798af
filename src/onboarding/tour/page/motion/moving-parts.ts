import type { Poses } from './poses';

type Part = HTMLElement | SVGElement;

/** The parts of a card that move, by their names. */
export class MovingParts {
  private readonly parts = new Map<string, Part>();
  private readonly painted: Poses = {};

  constructor(card: HTMLElement) {
    for (const part of card.querySelectorAll<Part>('[data-part]')) this.parts.set(part.dataset.part!, part);
  }

  get(name: string) {
    return this.parts.get(name);
  }

  /** Writes only what has changed and is to be seen: for all that is written, the browser works out the style anew. */
  paint(poses: Poses, isUnseen: (part: Part) => boolean = () => false) {
    for (const [name, pose] of Object.entries(poses)) {
      const part = this.parts.get(name);
      const before = (this.painted[name] ??= {});
      if (!part || isUnseen(part) || (pose.opacity === '0' && before.opacity === '0')) continue;
      for (const [property, value] of Object.entries(pose)) {
        if (before[property] !== value) Object.assign(part.style, { [property]: (before[property] = value) });
      }
    }
  }
}
