import { createContext, use, useLayoutEffect } from 'react';
import { useStore } from 'zustand';

import { useSyncLayout } from '@/device/views/long-list';
import { boxLook, PlainView } from '@/device/views/plain';
import { spacing } from '@/ui/theme';

import type { MessageHost } from './message-item';
import { isForeign, type Sender, type Senders } from './message-sender';
import { TurnDivider } from './turn-divider';
import { TurnMessage } from './turn-message';
import { useSidePadding } from './use-side-padding';
import type { TurnSlot } from './use-turn-slots';

export interface TurnHost {
  messages: MessageHost;
  user?: Sender & { id: string };
  senders?: Senders;
  /** The reply that is being written. */
  streamingId?: string;
  startedAt?: number;
}

/** Changes only when all rows have to draw anew. */
export const TurnHostContext = createContext<TurnHost>({ messages: { baseId: '' } });

export function TurnRow({ slot }: { slot: TurnSlot }) {
  const { turn, continuesSender, divider, end } = useStore(slot);
  const { messages: host, user, senders, streamingId, startedAt } = use(TurnHostContext);
  const paddingHorizontal = useSidePadding();
  // The last row has a height of its own. The list learns at once when that is gone, and not on its way to the next prompt.
  const measure = useSyncLayout();
  const isLast = end !== undefined;
  useLayoutEffect(measure, [measure, isLast]);
  return (
    <PlainView
      {...boxLook({
        paddingHorizontal,
        minHeight: end?.minHeight,
        gap: spacing.xl,
        // The space between turns belongs to the turn above it, so older turns that come in above change nothing here.
        paddingBottom: end ? end.padding : spacing.xl,
      })}
    >
      {divider !== undefined && <TurnDivider label={divider} />}
      {turn.messages.map((message) => {
        const foreign = Boolean(host.shared) && isForeign(message, user?.id);
        const streaming = message.id === streamingId;
        return (
          <TurnMessage
            key={message.id}
            {...host}
            // Only the newest reply can be asked for again.
            onRetry={end && message === turn.messages.at(-1) ? host.onRetry : undefined}
            message={message}
            sender={foreign ? senders?.[message.createdBy!] : user}
            senderIsForeign={foreign}
            showSenderHeader={!continuesSender}
            streaming={streaming}
            startedAt={streaming ? startedAt : undefined}
          />
        );
      })}
      {end?.children}
    </PlainView>
  );
}
