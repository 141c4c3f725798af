/*
 * Builds the parts of the artwork with the sound bars, as a flat list of elements. The bars get
 * their resting height here, while the ambient loops find them by their part names and stretch
 * them.
 */
import { draw, each } from '../draw';
import { glyph } from './glyphs';
import { portrait } from './pictures';
import type { TourTexts } from '../texts/tour-texts';

/**
 * Shared with the ambient loops, which look for bar-0 to bar-34; both follow this count.
 */
export const SOUND_BARS = 35;

/**
 * The outer element keeps the fixed height, and the inner one is what the loop scales. The squared
 * sine keeps heights between 10 and 63 pixels: bar 0 gets 10.0px, bar 1 gets 25.4px.
 */
function bar(k: number) {
  const element = draw(`i#bar-${k}`, draw('b'));
  element.style.height = `${(10 + 53 * Math.sin(0.57 * k) ** 2).toFixed(1)}px`;
  return element;
}

/** The third card: what was said becomes what is to be done. */
export const drawProgress = ({ art: { progress, portraitAlt } }: TourTexts) => [
  draw('div.halo#halo'),
  draw(
    'div.panel.glass.speech#panel',
    draw('span.round', glyph('microphone')),
    draw('div.bars#bars', ...each(SOUND_BARS, bar)),
  ),
  draw(
    'div.glass.transcript#transcript',
    draw('header', glyph('document'), draw('b.fits', progress.takeaways)),
    draw('i.line#line-0'),
    draw('i.line#line-1'),
  ),
  draw(
    'div.glass.action#action',
    draw('span.tick', glyph('check')),
    draw('div', draw('b.fits', progress.nextActions), draw('i.line')),
    portrait(1, portraitAlt),
  ),
  draw('div.glass.reminder#reminder', glyph('clock'), draw('span.fits', progress.reminder)),
];
