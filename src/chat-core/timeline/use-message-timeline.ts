import { useEffect, useEffectEvent } from 'react';

import { buildTimeline, findUnrenderedParts, type MessageTimeline, type TimelineOptions } from './build-timeline';
import type { ChatUIMessage } from '../messages/chat-message';

/** The timeline of a message on the screen. What it can't draw is reported once for each build. */
export function useMessageTimeline(
  message: ChatUIMessage,
  baseId: string,
  { onUnrenderedPart, ...options }: TimelineOptions = {},
): MessageTimeline {
  const timeline = buildTimeline(message, baseId, options);
  const report = useEffectEvent(() => findUnrenderedParts(message.parts).forEach((type) => onUnrenderedPart?.(type)));
  useEffect(() => report(), [timeline]);
  return timeline;
}
