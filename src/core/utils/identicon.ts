const CELLS = 25;
/**
 * The cells of the first three columns have bits of their own. The other two columns repeat the first two, so that the
 * pattern is symmetric.
 */
const OWN_CELLS = 15;

function simpleHash(text: string): number {
  let hash = 5;
  for (let index = 0; index < text.length; index++) hash = Math.imul(hash ^ text.charCodeAt(index), -5);
  return hash >>> 2;
}

/** An SVG document with a symmetric pattern of 5 by 5 cells, always the same for the same input. */
export function minidenticon(input = '', saturation = 95, lightness = 45, hash = simpleHash): string {
  const bits = hash(input);
  const cells = Array.from({ length: input ? CELLS : 0 }, (_, cell) => {
    if (!(bits & (1 << (cell % OWN_CELLS)))) return '';
    const column = Math.floor(cell / 5);
    const x = cell < OWN_CELLS ? column : 7 - column;
    return `<rect x="${x}" y="${cell % 5}" width="1" height="1"/>`;
  });
  const fill = `hsl(${(bits % 9) * 40} ${saturation}% ${lightness}%)`;
  return `<svg viewBox="-1.5 -1.5 8 8" xmlns="http://www.w3.org/2000/svg" fill="${fill}">${cells.join('')}</svg>`;
}
