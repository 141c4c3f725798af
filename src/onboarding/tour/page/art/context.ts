import { draw } from '../draw';
import { glyph } from './glyphs';
import { markPictures, portrait } from './pictures';
import type { TourTexts } from '../texts/tour-texts';

/** The first card: what the business knows comes together around the product. */
export const drawContext = ({ art }: TourTexts) => [
  draw('div.ring#ring'),
  draw('div.sheet.glass#far-sheet'),
  draw('div.sheet.glass#back-sheet'),
  draw('div.tile.tool.chat#tool-0', draw('div.floats', glyph('chat'))),
  draw('div.tile.tool.sheets#tool-1', draw('div.floats', glyph('sheet'))),
  draw('div.tile.logo#logo', draw('div.floats', ...markPictures(), draw('span', 'Orvane'))),
  draw(
    'div.panel.glass.context#panel',
    draw('header', ...markPictures(), draw('b.fits', art.context.heading)),
    draw('div.contact#contact', portrait(0, art.portraitAlt), draw('div.lines', draw('i'), draw('i')), draw('i.dot')),
    draw('footer#footer', draw('span.fits', art.context.footer), glyph('check')),
  ),
  draw('div.tile.tool.database#tool-2', draw('div.floats', glyph('database'))),
];
