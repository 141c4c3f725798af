import { clamp } from './curves';
import type { TourBoot } from '../tour-protocol';

export type Variant = 'phone' | 'tablet';

const ART_HEIGHT = 553;
const ART_SCALE = 0.66;
const SMALLEST_ART = 0.3;
/** The last artwork is taller, and drawn smaller on a phone. */
const LAST_ART = 0.605 / 0.66;
/** The room above and below the artwork. */
const ABOVE_ART = 16;
const BELOW_ART = 24;
const COMPACT_HEIGHT = 740;

export interface Layout {
  variant: Variant;
  /** Pixels of the screen for each one of the design. */
  scale: number;
  width: number;
  /** How large the last artwork is drawn beside the others. */
  lastArt: number;
}

export function canvasOf(
  width: number,
  height: number,
): { variant: Variant; scale: number; width: number; height: number } {
  if (width >= 700 && height >= 600) {
    const [designWidth, designHeight] = width > height ? [1194, 834] : [834, 1194];
    const scale = Math.max(0.1, Math.min(width / designWidth, height / designHeight));
    return { variant: 'tablet', scale, width: Math.min(width / scale, 1.12 * designWidth), height: height / scale };
  }
  const scale = Math.max(0.1, Math.min(width / 390, height / 640));
  return { variant: 'phone', scale, width: 390, height: height / scale };
}

/** Where the artwork goes: at its own place if it fits there, else into the room between the texts. */
export function placeArt(
  preferredTop: number,
  titleBottom: number,
  featureTop: number,
): { top: number; scale: number } {
  const [low, high] = [titleBottom + ABOVE_ART, featureTop - BELOW_ART];
  if (preferredTop >= low && preferredTop + ART_HEIGHT * ART_SCALE <= high)
    return { top: preferredTop, scale: ART_SCALE };
  const scale = clamp((high - low) / ART_HEIGHT, SMALLEST_ART, ART_SCALE);
  return { top: Math.max(low, low + (high - low - ART_HEIGHT * scale) / 2), scale };
}

/** Measures the tour and tells the styles where everything goes. */
export function layOut(root: HTMLElement, size: { width: number; height: number }, insets: TourBoot['insets']): Layout {
  const { variant, scale, width, height } = canvasOf(size.width, size.height);
  const set = (name: string, value: number) => root.style.setProperty(`--${name}`, `${value}px`);
  const top = insets.top / scale;
  const bottom = insets.bottom / scale;
  root.dataset.variant = variant;
  root.classList.toggle('upright', size.height >= size.width);
  root.classList.toggle('compact', variant === 'phone' && height < COMPACT_HEIGHT);
  root.style.width = `${width}px`;
  root.style.height = `${height}px`;
  // What the screen has at either side of the canvas.
  const beside = (size.width / scale - width) / 2;
  set('beside', beside);
  root.style.transform = `translateX(${beside * scale}px) scale(${scale})`;

  if (variant === 'tablet') {
    set('brand-top', Math.max(58, top + 22));
    root.style.setProperty('--art-scale', '1');
    root.style.setProperty('--last-art', '1');
    root.style.removeProperty('--art-top');
    return { variant, scale, width, lastArt: 1 };
  }

  const brandTop = Math.max(48, top - 10);
  const footerBottom = Math.max(29, bottom - 5);
  const [moreTop, moreBottom] = [brandTop - 48, footerBottom - 29];
  set('brand-top', brandTop);
  set('footer-bottom', footerBottom);
  set('title-top', 134 + moreTop);
  set('feature-bottom', 104 + moreBottom);
  const tallest = (part: string) =>
    Math.max(0, ...Array.from(root.querySelectorAll<HTMLElement>(`[data-part="${part}"]`), (one) => one.offsetHeight));
  const preferred = 279 + moreTop + 0.6 * Math.max(0, height - 844 - moreTop - moreBottom);
  const featureTop = height - 104 - moreBottom - tallest('feature');
  const art = placeArt(preferred, 134 + moreTop + tallest('title'), featureTop);
  set('art-top', art.top);
  root.style.setProperty('--art-scale', String(art.scale));
  root.style.setProperty('--last-art', String(LAST_ART));
  return { variant, scale, width, lastArt: LAST_ART };
}

const SMALLEST_LABEL = 0.68;

/** Labels of the artwork never wrap: what is too wide is set smaller. */
export function fitLabels(root: HTMLElement) {
  for (const label of root.querySelectorAll<HTMLElement>('.fits')) {
    label.style.fontSize = '';
    const own = parseFloat(getComputedStyle(label).fontSize);
    for (let size = own; label.scrollWidth > label.clientWidth + 1 && size > own * SMALLEST_LABEL;) {
      size = Math.max(own * SMALLEST_LABEL, size - 0.5);
      label.style.fontSize = `${size}px`;
    }
  }
}
