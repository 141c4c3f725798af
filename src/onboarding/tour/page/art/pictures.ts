import mark from '../../../../../assets/brand/mark.svg';
import portrait1 from '../../../../../assets/brand/portrait-1.svg';
import portrait2 from '../../../../../assets/brand/portrait-2.svg';
import portrait3 from '../../../../../assets/brand/portrait-3.svg';
import wordmark from '../../../../../assets/brand/wordmark.svg';

/** The drawings of the brand, as the page carries them. */
function picture(svg: string, alt: string, kind: string, color = '#000'): HTMLImageElement {
  const image = new Image();
  // A picture by address knows nothing of the colours around it.
  image.src = `data:image/svg+xml,${encodeURIComponent(svg.replace(/currentColor/g, color))}`;
  image.alt = alt;
  image.className = kind;
  image.draggable = false;
  return image;
}

const BOTH = [
  ['by-day', '#17181c'],
  ['by-night', '#f4f5f7'],
] as const;

/** One for each appearance; the styles show the right one. */
export const markPictures = () => BOTH.map(([kind, color]) => picture(mark, '', `mark ${kind}`, color));
export const wordmarkPictures = () =>
  BOTH.map(([kind, color]) => picture(wordmark, 'Orvane', `wordmark ${kind}`, color));

/** Without a text it is decoration. */
export const portrait = (person: 0 | 1 | 2, alt = '') =>
  picture([portrait1, portrait2, portrait3][person], alt, 'portrait');
