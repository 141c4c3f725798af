import type { IUpdateOrderRo } from '@/api/update-order';

/** Where a moved chat or base goes: directly before or after a neighbour. */
export type OrderAnchor = IUpdateOrderRo;

interface Item {
  id: string;
}

const insertAt = <T>(list: T[], index: number, item: T) => [...list.slice(0, index), item, ...list.slice(index)];

/** The list with an item dropped into a slot, or nothing when it stays where it is. */
export function moveToSlot<T extends Item>(list: T[], from: number, slot: number): T[] | undefined {
  if (!(from in list) || slot === from || slot === from + 1) return undefined;
  return insertAt(
    list.filter((_, index) => index !== from),
    slot > from ? slot - 1 : slot,
    list[from],
  );
}

/** The neighbour that tells the server where an item of the list stands. */
export function anchorFor(list: Item[], index: number): OrderAnchor | undefined {
  if (list.length < 2 || !(index in list)) return undefined;
  return index === 0
    ? { anchorId: list[1].id, position: 'before' }
    : { anchorId: list[index - 1].id, position: 'after' };
}

/** The list with an item put beside another, or an unchanged copy when that can't be. */
export function reorderBases<T extends Item>(
  list: T[],
  movedId: string,
  anchorId: string,
  position: OrderAnchor['position'],
): T[] {
  const moved = list.find(({ id }) => id === movedId);
  const others = list.filter(({ id }) => id !== movedId);
  const anchor = others.findIndex(({ id }) => id === anchorId);
  if (!moved || anchor < 0) return [...list];
  return insertAt(others, position === 'before' ? anchor : anchor + 1, moved);
}
