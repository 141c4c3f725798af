import type { ChatUIMessage, ToolPart } from '../messages/chat-message';
import { isToolPart, isToolPending } from '../messages/tool-part';
import { createTaskProgressAccumulator, isTaskProgressSourcePart, type TaskProgressItem } from '../task-progress';
import { getPiGateId } from './gate';

type GateSlot = 'askQuestion' | 'integrationConnect' | 'googleSheetPick' | 'credentialRequest';

/** The calls that a card answers in place of the composer, by the type of their part. */
export const PINNED_TOOL_SLOTS: Record<string, GateSlot | undefined> = {
  'tool-AskUserQuestion': 'askQuestion',
  'tool-ConnectIntegration': 'integrationConnect',
  'tool-PickGoogleSheet': 'googleSheetPick',
  'tool-RequestCredential': 'credentialRequest',
};

export type PinnedParts = { taskProgress: TaskProgressItem[] | null } & Record<GateSlot, ToolPart | null>;

/** Shared by all messages that pin nothing, hence frozen. */
export const EMPTY_PINNED_PARTS: Readonly<PinnedParts> = Object.freeze({
  taskProgress: null,
  askQuestion: null,
  integrationConnect: null,
  googleSheetPick: null,
  credentialRequest: null,
});

/** What a reply shows outside its text: its task list and, of each kind of request, the first that is still open. */
export function collectPinnedParts(message?: ChatUIMessage | null): Readonly<PinnedParts> {
  if (message?.role !== 'assistant' || !message.parts?.length) return EMPTY_PINNED_PARTS;
  const tasks = createTaskProgressAccumulator();
  const pinned: PinnedParts = { ...EMPTY_PINNED_PARTS };
  for (const part of message.parts) {
    if (isTaskProgressSourcePart(part)) pinned.taskProgress = tasks.add(part);
    if (!isToolPart(part)) continue;
    const slot = PINNED_TOOL_SLOTS[part.type];
    const held = slot && pinned[slot];
    // A later copy of the held call replaces it, or makes room; other calls wait for the room.
    if (slot && (!held || held.toolCallId === part.toolCallId)) pinned[slot] = isToolPending(part) ? part : null;
  }
  return pinned;
}

/** Whether the agent waits for the user: then a new message steers the reply in place of queueing behind it. */
export function hasPendingGate(message?: ChatUIMessage | null): boolean {
  const { taskProgress, ...requests } = collectPinnedParts(message);
  return Object.values(requests).some((part) => part?.state === 'input-available' && getPiGateId(part));
}
