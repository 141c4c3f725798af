import { Activity, Suspense, use } from 'react';

import type { ChatUIMessage, ToolPart } from '@/chat-core/messages/chat-message';
import { usePublicSettingAhead } from '@/data/use-public-setting';

import { SessionView } from './panel/session-view';
import { useOpenChat } from './panel/use-open-chat';
import { MessageItem } from './timeline/message-item';

const PLACE = { baseId: 'rehearsal', chatId: 'rehearsal' };

const callTool = (tool: string, toolCallId: string, input: object, output: object) =>
  ({ type: `tool-${tool}`, toolCallId, state: 'output-available', input, output: JSON.stringify(output) }) as ToolPart;

/** A prompt and a reply with all that most replies are made of. */
const MESSAGES: ChatUIMessage[] = [
  { id: 'prompt', role: 'user', parts: [{ type: 'text', text: 'How many?' }] },
  {
    id: 'reply',
    role: 'assistant',
    parts: [
      callTool('TodoWrite', 'plan', { todos: [{ content: 'Count', status: 'completed' }] }, {}),
      callTool('Bash', 'look', { command: 'orvane table get --table-id tbl1' }, { success: true, tableId: 'tbl1' }),
      callTool(
        'Bash',
        'change',
        { command: 'orvane record update --table-id tbl1' },
        { success: true, tableId: 'tbl1', recordsUpdated: 3 },
      ),
      { type: 'text', text: '# Three\n\n**These**:\n\n- [one](/table/tbl1)\n- `two`\n\n| a |\n|-|\n| b |' },
    ],
    metadata: { timeCost: 1, generation: { status: 'succeeded', finalizedAt: 1 } },
  },
];

const forever = new Promise<never>(() => {});
const Unfinished = () => use(forever);

function Rehearsal() {
  const { session, draft } = useOpenChat({ ...PLACE, active: false });
  return (
    <>
      {/* Not hosted, so that the composer is drawn here: the bottom bar of a page draws it only while the page is on screen. */}
      <SessionView session={{ ...session, loading: false, messages: MESSAGES }} draft={draft} baseId={PLACE.baseId} />
      {/* A list has no rows until it is on the screen. */}
      {MESSAGES.map((message) => (
        <MessageItem key={message.id} baseId={PLACE.baseId} message={message} onFeedback={async () => true} />
      ))}
    </>
  );
}

/**
 * A short chat that React works out in the moments that the home leaves free, and never gets to show. The first real one then
 * finds all of its modules loaded, and what its composer asks the server.
 */
export function ChatRehearsal() {
  usePublicSettingAhead();
  return (
    <Activity mode="hidden">
      <Suspense>
        <Rehearsal />
        <Unfinished />
      </Suspense>
    </Activity>
  );
}
