import { blend, smooth } from '../curves';
import { draw, each } from '../draw';

interface Box {
  width: number;
  height: number;
  radius: number;
}

/** Centred on the corner of its parent, which has no size of its own. */
export function centred(element: HTMLElement, { width, height, radius }: Box): HTMLElement {
  const sizes = { left: -width / 2, top: -height / 2, width, height, borderRadius: radius };
  for (const [name, value] of Object.entries(sizes)) Object.assign(element.style, { [name]: `${value}px` });
  return element;
}

const CORNER = 40;
/** How much of what lies behind the glass of the artwork it covers, as the styles have it. */
const GLASS = 0.8;

/**
 * A glass that changes its size and keeps its corners round, though nothing of it is drawn anew: four discs and the two
 * bars of a cross, moved and stretched. `usual` is about the size that it will have.
 */
export class RoundBox {
  private readonly corners = each(4, () =>
    centred(draw('i'), { width: 2 * CORNER, height: 2 * CORNER, radius: CORNER }),
  ) as HTMLElement[];
  private readonly wide: HTMLElement;
  private readonly high: HTMLElement;
  private readonly glass: HTMLElement;
  private readonly shadow: HTMLElement;
  readonly element: HTMLElement;

  constructor(private readonly usual: Box) {
    const bar = (kind: string) => centred(draw(kind), { ...usual, radius: 0 });
    this.wide = bar('i.wide');
    this.high = bar('i.high');
    this.glass = draw('div', ...this.corners, this.wide, this.high);
    this.shadow = centred(draw('i.shadow'), usual);
    this.element = draw('div.round-box', this.shadow, this.glass);
  }

  /** `way` is how far it has come from one resting place to the next: there it is as clear as any glass. */
  paint({ width, height, radius }: Box, way: number) {
    const stretch = (part: HTMLElement, x: number, y: number) => {
      part.style.transform = `scale(${x / this.usual.width}, ${y / this.usual.height})`;
    };
    // The bars reach into the discs, or a line would show between them.
    const [across, down] = [width - 2 * radius, height - 2 * radius];
    stretch(this.wide, width, down + 2);
    stretch(this.high, across + 2, height);
    stretch(this.shadow, width, height);
    this.corners.forEach((corner, k) => {
      const [x, y] = [k % 2 ? across : -across, k < 2 ? -down : down];
      corner.style.transform = `translate(${x / 2}px, ${y / 2}px) scale(${radius / CORNER})`;
    });
    this.glass.style.opacity = String(blend(GLASS, 1, smooth(way / 0.1) * smooth((1 - way) / 0.1)));
  }
}
