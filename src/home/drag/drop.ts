import { chatStateRank } from '@/data/chats/chat-order';
import { anchorFor, moveToSlot, type OrderAnchor } from '@/data/lists/order-anchor';

import type { DragRow } from '../list/list-rows';

/** A row or a group as it stood when a drag began, in window coordinates. */
export interface DragSlot {
  id: string;
  y: number;
  height: number;
}

type Frame = Pick<DragSlot, 'y' | 'height'>;

/** What a drop changes: what to tell the server, and where the row stands afterwards. */
export interface Move {
  anchor: OrderAnchor;
  index: number;
}

const toItem = (row: DragRow) =>
  row.kind === 'chat' ? { id: row.chat.id, rank: chatStateRank(row.chat) } : { id: row.base.id, rank: 0 };

/**
 * A base lists the chats first that need the user's attention. So a chat can only change places with chats that need it
 * just as much: when it's dropped beyond them, it becomes the first or the last one of them.
 */
export function moveRow(rows: DragRow[], from: number, slot: number): Move | undefined {
  const items = rows.map(toItem);
  const moved = items[from];
  const order = moveToSlot(items, from, slot)?.sort((a, b) => a.rank - b.rank) ?? [];
  const equals = order.filter(({ rank }) => rank === moved.rank);
  const anchor = anchorFor(equals, equals.indexOf(moved));
  return anchor && { anchor, index: order.indexOf(moved) };
}

/** Where a dragged row comes to rest once the other rows have made room for it. */
export function restingPlace(slots: Frame[], from: number, index: number): number {
  const { y, height } = slots[index];
  return index > from ? y + height - slots[from].height : y;
}

/** How many slots the pointer has passed the middle of. */
export const insertIndexAt = (slots: DragSlot[], pointerY: number): number =>
  slots.filter(({ y, height }) => pointerY > y + height / 2).length;

/** Where a row would go in: above a slot, or below the last one. */
export function insertionLine(slots: Frame[], index: number): number {
  const { y, height } = slots[Math.min(index, slots.length - 1)];
  return index < slots.length ? y : y + height;
}

export const isOverDropZone = (zone: Frame | undefined, y: number): boolean =>
  zone !== undefined && zone.height > 0 && y >= zone.y && y <= zone.y + zone.height;
