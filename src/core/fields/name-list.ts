/** In a list of names, a name that holds a comma stands in quotes. */
export const quoteName = (name: string) => (name.includes(',') ? `"${name}"` : name);

/** A quote counts only around a whole piece: others belong to the name, as in 27" monitor. */
const PIECE = /^(?:".*?"(?=[,\r\n]|$)|[^,\r\n]*)/s;
const AFTER_PIECE = [',', '\r', '\n', undefined];

/**
 * Reads a list of names, separated by commas or line breaks. A known name is read as it was written, because only
 * knowing it tells where a name such as 27", black ends.
 */
export const splitNames = (text: string, knownNames: string[]): string[] => {
  const knownPieces = knownNames.map(quoteName);
  const names: string[] = [];
  let rest: string | undefined = text;
  while (rest !== undefined) {
    const start: string = rest;
    const known = knownPieces.find((piece) => start.startsWith(piece) && AFTER_PIECE.includes(start[piece.length]));
    const piece = known ?? PIECE.exec(start)![0];
    names.push((piece.includes(',') ? piece.slice(1, -1) : piece).trim());
    rest = piece.length < start.length ? start.slice(piece.length + 1).replace(/^\s/, '') : undefined;
  }
  return names;
};
