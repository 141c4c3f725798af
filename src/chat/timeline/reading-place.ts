/** A line of a turn, found again however wide the turn is laid out. */
export interface ReadingPlace {
  /** The way down to the piece that the line belongs to: which child it is at each level. */
  path: number[];
  /** How much of the piece lies above the line, from 0 to 1. */
  read: number;
  /** In pixels, how far above the piece the line lies. */
  gap: number;
}

const holdsText = (piece: Element) => Array.from(piece.childNodes).some(({ nodeType }) => nodeType === 3);

/** Finds what stands so far below the top of the turn. A phone's views answer here as a browser's elements do. */
export function findPlace(turn: Element, height: number): ReadingPlace {
  const path: number[] = [];
  let piece = turn;
  let box = turn.getBoundingClientRect();
  const line = box.top + height;
  while (box.top <= line && !holdsText(piece)) {
    const boxes = Array.from(piece.children, (child) => child.getBoundingClientRect());
    const next = boxes.findIndex(({ bottom }) => bottom > line);
    if (next < 0) break;
    path.push(next);
    piece = piece.children[next];
    box = boxes[next];
  }
  const above = line - box.top;
  return { path, read: above > 0 ? above / box.height : 0, gap: Math.max(0, -above) };
}

/** How far below the top of the turn the line lies now. A browser lays nothing out on a page that another one covers. */
export function heightOf(turn: Element, { path, read, gap }: ReadingPlace): number | undefined {
  const box = turn.getBoundingClientRect();
  const piece = path.reduce((parent, index) => parent.children[index] ?? parent, turn);
  const { top, height } = piece.getBoundingClientRect();
  return box.height ? top + height * read - gap - box.top : undefined;
}
