import { Activity, Suspense, use } from 'react';

import type { ChatUIMessage } from '@/chat-core/messages/chat-message';

import { SessionView } from './panel/session-view';
import { useOpenChat } from './panel/use-open-chat';
import { MessageItem } from './timeline/message-item';

const PLACE = { baseId: 'rehearsal', chatId: 'rehearsal' };

const MESSAGES: ChatUIMessage[] = [
  { id: 'prompt', role: 'user', parts: [{ type: 'text', text: 'How many?' }] },
  {
    id: 'reply',
    role: 'assistant',
    parts: [{ type: 'text', text: '**Three**:\n\n- one\n- two\n- `three`' }],
    metadata: { timeCost: 1, generation: { status: 'succeeded', finalizedAt: 1 } },
  },
];

const forever = new Promise<never>(() => {});
const Unfinished = () => use(forever);

function Rehearsal() {
  const { session, draft } = useOpenChat({ ...PLACE, active: false });
  return (
    <>
      <SessionView
        session={{ ...session, loading: false, messages: MESSAGES }}
        draft={draft}
        baseId={PLACE.baseId}
        hosted
      />
      {/* A list has no rows until it is on the screen. */}
      {MESSAGES.map((message) => (
        <MessageItem key={message.id} baseId={PLACE.baseId} message={message} onFeedback={async () => true} />
      ))}
    </>
  );
}

/**
 * A short chat that React works out in the moments that the home leaves free, and never gets to show: nothing is read or
 * sent for it. The first real one then finds all of its modules loaded.
 */
export const ChatRehearsal = () => (
  <Activity mode="hidden">
    <Suspense>
      <Rehearsal />
      <Unfinished />
    </Suspense>
  </Activity>
);
