/*
 * Builds the parts of the artwork with the dial, the days and the report. The marks of the dial
 * are made once as markup when the module loads, and drawWatch puts them into a new drawing at
 * each call.
 */
import { draw, drawing } from '../draw';
import { glyph } from './glyphs';
import type { TourTexts } from '../texts/tour-texts';

/**
 * One mark is drawn at the top and turned about the centre, 130 of 260, in steps of 10 degrees.
 * Those at 0, 30, 60 and so on are strong: 14 units long instead of 8.
 */
const TICKS = Array.from({ length: 36 }, (_, k) => {
  const isStrong = k % 3 === 0;
  const line = `<line x1="130" x2="130" y1="14" y2="${isStrong ? 28 : 22}" transform="rotate(${k * 10} 130 130)"`;
  return `${line} ${isStrong ? 'class="strong"' : ''}/>`;
}).join('');

/** The second card: work that runs by the clock, and what it finds. */
export const drawWatch = ({ art: { watch } }: TourTexts) => [
  draw(
    'div.dial.glass#dial',
    drawing('0 0 260 260', TICKS, 'ticks'),
    draw('div.hand#hand', draw('div.turns', draw('i'))),
    draw('div.core', glyph('clock'), draw('span.fits', watch.core)),
  ),
  draw(
    'div.days#days',
    ...watch.days.flatMap((day, k) => [...(k ? [draw('i')] : []), draw(`span.glass#day-${k}`, day)]),
  ),
  draw(
    'div.panel.glass.report#panel',
    draw('header.fits', glyph('radar'), draw('b', watch.report), draw('span.badge', watch.live)),
    draw('div.signals.fits', ...watch.signals.map((signal, k) => draw(`span#signal-${k}`, draw('i'), signal))),
  ),
  draw('div.note.glass#note', draw('span.tick', glyph('check')), draw('span.fits', watch.captured)),
];
