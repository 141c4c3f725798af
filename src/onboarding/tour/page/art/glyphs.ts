/*
 * Turns the name of a small icon into a fresh SVG element. The table holds nothing but path data,
 * and glyph wraps the chosen path in a drawing with the class "glyph"; no stroke, fill or size is
 * set here.
 */
import { drawing } from '../draw';

/** Small line drawings of 24 by 24. */
const GLYPHS = {
  arrow: 'M5 12h14M13 6l6 6-6 6',
  board: 'M4 5h16v14H4zM9.3 5v14M14.7 5v9',
  calculator: 'M6 3h12v18H6zM9 7h6M9 12h.01M12 12h.01M15 12h.01M9 16h.01M12 16h.01M15 16h.01',
  chart: 'M4 20V4M4 20h16M8 16v-4M12.5 16V8M17 16v-6',
  chat: 'M4 5h16v11H11l-4 4v-4H4zM8 9h8M8 12h5',
  check: 'M5 12.5l4.5 4.5L19 7.5',
  clock: 'M12 3a9 9 0 1 0 0 18 9 9 0 0 0 0-18zM12 7v5l3.5 2',
  database: 'M5 6c0-4 14-4 14 0s-14 4-14 0v12c0 4 14 4 14 0V6M5 12c0 4 14 4 14 0',
  document: 'M6 3h8l4 4v14H6zM14 3v4h4M9 12h6M9 16h6',
  down: 'M7 10l5 5 5-5',
  envelope: 'M3 6h18v12H3zM3 7l9 7 9-7',
  microphone: 'M12 3a3 3 0 0 1 3 3v5a3 3 0 0 1-6 0V6a3 3 0 0 1 3-3zM6 11a6 6 0 0 0 12 0M12 17v4',
  plus: 'M12 6v12M6 12h12',
  radar: 'M12 12l6-6M12 3a9 9 0 1 0 9 9M12 7a5 5 0 1 0 5 5',
  sheet: 'M4 4h16v16H4zM4 9.5h16M4 15h16M10 4v16',
  spark: 'M12 3c.8 5.6 3.4 8.2 9 9-5.6.8-8.2 3.4-9 9-.8-5.6-3.4-8.2-9-9 5.6-.8 8.2-3.4 9-9z',
};

/**
 * The type admits only the table's own keys, so a misspelt name fails to compile instead of
 * drawing the path "undefined".
 */
export const glyph = (name: keyof typeof GLYPHS) => drawing('0 0 24 24', `<path d="${GLYPHS[name]}"/>`, 'glyph');
