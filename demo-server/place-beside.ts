import type { IUpdateOrderRo } from '@/api/update-order';
import { HttpErrorCode } from '@/core/http-error';

import { Refusal } from './router';

/** The list with the moved item directly before or after its new neighbour. */
export function placeBeside<Item extends { id: string }>(
  items: Item[],
  moved: Item,
  { anchorId, position }: IUpdateOrderRo,
): Item[] {
  const others = items.filter((item) => item !== moved);
  const anchor = others.findIndex(({ id }) => id === anchorId);
  if (anchor < 0) throw new Refusal(HttpErrorCode.NOT_FOUND, 'The neighbour was not found');
  others.splice(anchor + Number(position === 'after'), 0, moved);
  return others;
}
