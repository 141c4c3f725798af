import { use, useLayoutEffect } from 'react';
import { useStore } from 'zustand';

import { useSyncLayout } from '@/device/views/long-list';

import { GrowingReplyContext } from './growing-reply';
import { MessageItem, type MessageItemProps } from './message-item';

/** A message of a turn, with what it has grown to since the turn was drawn. */
export function TurnMessage(props: MessageItemProps) {
  const message = useStore(use(GrowingReplyContext).store, (growth) =>
    growth.base === props.message ? growth.message! : props.message,
  );
  // The list is told of the new height in the same frame, so that nothing jumps a frame later.
  const tellHeight = useSyncLayout();
  useLayoutEffect(() => tellHeight(), [message, tellHeight]);
  return <MessageItem {...props} message={message} />;
}
