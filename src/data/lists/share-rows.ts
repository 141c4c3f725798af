type Row = Record<string, any>;

const isRow = (value: unknown): value is Row => value !== null && typeof value === 'object' && !Array.isArray(value);

/** The id of a chat, or for a base on the home the id of that base. */
const idOf = (item: unknown) => (isRow(item) ? (item.id ?? item.base?.id) : undefined);

function shareList(held: unknown[], fresh: unknown[]): unknown[] {
  const heldById = new Map(held.map((item) => [idOf(item), item]));
  return fresh.map((item, index) => {
    const id = idOf(item);
    return shareRows(id === undefined ? held[index] : heldById.get(id), item);
  });
}

const shareRow = (held: Row, fresh: Row): Row =>
  Object.fromEntries(Object.entries(fresh).map(([key, value]) => [key, shareRows(held[key], value)]));

function isSame(held: any, fresh: any): boolean {
  if (held === fresh) return true;
  if (!held || !fresh || typeof held !== 'object' || typeof fresh !== 'object') return false;
  const keys = Object.keys(fresh);
  return keys.length === Object.keys(held).length && keys.every((key) => isSame(held[key], fresh[key]));
}

/**
 * A newer answer with every part of the held one that it repeats. Wherever a row has moved to, it stays the same object
 * until something in it changes, so that it need not be drawn again.
 */
export function shareRows(held: unknown, fresh: unknown): unknown {
  if (isSame(held, fresh)) return held;
  if (Array.isArray(held) && Array.isArray(fresh)) return shareList(held, fresh);
  return isRow(held) && isRow(fresh) ? shareRow(held, fresh) : fresh;
}
