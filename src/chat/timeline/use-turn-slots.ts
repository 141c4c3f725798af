import { useLayoutEffect, useState } from 'react';
import { createStore, type StoreApi } from 'zustand';

import type { TurnItem } from './turn-item';

/** The place of one turn in the list, with what it shows now. */
export type TurnSlot = StoreApi<TurnItem>;

export const keyOfSlot = (slot: TurnSlot) => slot.getState().turn.key;

function arrange(slots: TurnSlot[], items: TurnItem[]): TurnSlot[] {
  const known = new Map(slots.map((slot) => [keyOfSlot(slot), slot]));
  return items.map((item) => known.get(item.turn.key) ?? createStore(() => item));
}

/**
 * The list is told of turns that come and go, and nothing else. Each row hears of its own turn, so a new message costs
 * the same however long the chat is.
 */
export function useTurnSlots(items: TurnItem[]): TurnSlot[] {
  const [slots, setSlots] = useState<TurnSlot[]>([]);
  const isSame =
    slots.length === items.length && slots.every((slot, index) => keyOfSlot(slot) === items[index].turn.key);
  const current = isSame ? slots : arrange(slots, items);
  if (!isSame) setSlots(current);

  useLayoutEffect(() => current.forEach((slot, index) => slot.setState(items[index], true)), [current, items]);
  return current;
}
