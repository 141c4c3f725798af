import { getPiGateId } from './gate';
import type { ChatUIMessage, ToolPart } from '../messages/chat-message';
import { isToolPart, isToolPending } from '../messages/tool-part';
import { extractTaskProgress, type TaskProgressItem } from '../tasks/task-progress';

export type GateSlot = 'askQuestion' | 'integrationConnect' | 'googleSheetPick' | 'credentialRequest';

/** The calls that a card answers in place of the composer, by the type of their part. */
export const PINNED_TOOL_SLOTS: Record<string, GateSlot | undefined> = {
  'tool-AskUserQuestion': 'askQuestion',
  'tool-ConnectIntegration': 'integrationConnect',
  'tool-PickGoogleSheet': 'googleSheetPick',
  'tool-RequestCredential': 'credentialRequest',
};

type OpenRequests = Record<GateSlot, ToolPart | null>;
export type PinnedParts = { taskProgress: TaskProgressItem[] | null } & OpenRequests;

/** All messages that pin nothing share this object, so it is frozen. */
export const EMPTY_PINNED_PARTS: Readonly<PinnedParts> = Object.freeze({
  taskProgress: null,
  askQuestion: null,
  integrationConnect: null,
  googleSheetPick: null,
  credentialRequest: null,
});

const hasParts = (message?: ChatUIMessage | null): message is ChatUIMessage =>
  message?.role === 'assistant' && Boolean(message.parts?.length);

/** Finds the first open request of each kind. It runs with every piece of a streaming reply, so it has to be fast. */
export function findOpenRequests(message?: ChatUIMessage | null): Readonly<OpenRequests> {
  if (!hasParts(message)) return EMPTY_PINNED_PARTS;
  const { taskProgress, ...open }: PinnedParts = EMPTY_PINNED_PARTS;
  for (const part of message.parts) {
    const slot = PINNED_TOOL_SLOTS[part.type];
    if (!slot || !isToolPart(part)) continue;
    const held = open[slot];
    // A later copy of the held call replaces it, or makes room; other calls wait for the room.
    if (!held || held.toolCallId === part.toolCallId) open[slot] = isToolPending(part) ? part : null;
  }
  return open;
}

/** What a reply shows outside its text: its task list and its open requests. */
export const collectPinnedParts = (message?: ChatUIMessage | null): Readonly<PinnedParts> =>
  hasParts(message) ? { taskProgress: extractTaskProgress(message), ...findOpenRequests(message) } : EMPTY_PINNED_PARTS;

/** Whether the agent waits for the user: then a new message steers the reply in place of queueing behind it. */
export function hasPendingGate(message?: ChatUIMessage | null): boolean {
  return Object.values(findOpenRequests(message)).some(
    (part) => part?.state === 'input-available' && getPiGateId(part),
  );
}
