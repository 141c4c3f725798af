import { useLayoutEffect, useState } from 'react';

import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

import type { GrowingReply } from './growing-reply';
import { hasOnlyGrown } from './has-only-grown';

/** The messages, which stay the same while a reply grows: only its own row hears of that, not the whole conversation. */
export function useSteadyMessages(messages: ChatUIMessage[], busy: boolean, reply: GrowingReply): ChatUIMessage[] {
  const [steady, setSteady] = useState(messages);
  const grows = busy && messages !== steady && hasOnlyGrown(messages, steady);
  if (!grows && steady !== messages) setSteady(messages);
  useLayoutEffect(() => {
    if (grows) reply.grow(steady[steady.length - 1], messages[messages.length - 1]);
  }, [grows, messages, reply, steady]);
  return grows ? steady : messages;
}
