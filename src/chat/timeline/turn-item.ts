import type { ReactNode } from 'react';

import type { ChatTurn } from '@/chat-core/messages/turns';

import { continuesSender } from './message-sender';

/** What the last row has beyond the others. */
interface TimelineEnd {
  /** Keeps the row tall enough to reach the top of the list while its reply is short. */
  minHeight?: number;
  /** The room that the composer covers. */
  padding: number;
  /** What stands under the turn. */
  children?: ReactNode;
}

/** What one row of the list shows, beside what all rows have in common. */
export interface TurnItem {
  turn: ChatTurn;
  /** The author of the turn also wrote the message right before it. */
  continuesSender: boolean;
  /** The label of the line above the turn, which may be empty. */
  divider?: string;
  end?: TimelineEnd;
}

interface ItemOptions {
  /** Labels by turn key. */
  dividers?: ReadonlyMap<string, string>;
  userId?: string;
  end: TimelineEnd;
}

const items = new WeakMap<ChatTurn, TurnItem>();

/** A row that says the same as before stays the same object: while a reply streams, that is each one but the last. */
export function toTurnItems(turns: ChatTurn[], { dividers, userId, end }: ItemOptions): TurnItem[] {
  return turns.map((turn, index) => {
    const last = items.get(turn);
    const item: TurnItem = {
      turn,
      continuesSender: continuesSender(turn, turns[index - 1], userId),
      divider: dividers?.get(turn.key),
      end: index === turns.length - 1 ? end : undefined,
    };
    const isSame =
      last?.continuesSender === item.continuesSender && last.divider === item.divider && last.end === item.end;
    if (isSame) return last;
    items.set(turn, item);
    return item;
  });
}
