import { useEffect, useLayoutEffect, useRef, useState } from 'react';
import { createStore, type StoreApi } from 'zustand';

import type { TurnItem } from './turn-item';

/** How long the last turn may stay as it is while nobody sees its end. */
const UNSEEN_MS = 1000;

/** The place of one turn in the list, with what it shows now. */
export type TurnSlot = StoreApi<TurnItem>;

export const keyOfSlot = (slot: TurnSlot) => slot.getState().turn.key;

function arrange(slots: TurnSlot[], items: TurnItem[]): TurnSlot[] {
  const known = new Map(slots.map((slot) => [keyOfSlot(slot), slot]));
  return items.map((item) => known.get(item.turn.key) ?? createStore(() => item));
}

/**
 * The list is told of turns that come and go, and nothing else. Each row hears of its own turn, so an update of a reply
 * costs the same however long the chat is.
 */
export function useTurnSlots(items: TurnItem[], endUnseen: boolean): TurnSlot[] {
  const [slots, setSlots] = useState<TurnSlot[]>([]);
  const isSame =
    slots.length === items.length && slots.every((slot, index) => keyOfSlot(slot) === items[index].turn.key);
  const current = isSame ? slots : arrange(slots, items);
  if (!isSame) setSlots(current);

  const timer = useRef<ReturnType<typeof setTimeout>>(undefined);
  const tellLast = useRef(() => {});
  useLayoutEffect(() => {
    const last = items.length - 1;
    current.slice(0, last).forEach((slot, index) => slot.setState(items[index], true));
    tellLast.current = () => {
      clearTimeout(timer.current);
      timer.current = undefined;
      current[last].setState(items[last], true);
    };
    if (endUnseen) timer.current ??= setTimeout(() => tellLast.current(), UNSEEN_MS);
    else tellLast.current();
  }, [current, items, endUnseen]);
  useEffect(() => () => clearTimeout(timer.current), []);
  return current;
}
