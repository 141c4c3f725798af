import { hasAttachmentMarkers } from '@/api/chat/markers/marker';
import type { QueueAck } from '@/api/chat/queue-ack';

import type { ChatQueue } from './send-queue';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import type { ProbeReason } from '../resume/probe-reason';
import type { ProbeResult } from '../resume/reply-search';
import type { DoorMessage } from '../transport/chat-endpoints';

export type TurnOutcome = 'empty' | 'queued' | 'sent' | 'stale' | 'refused' | 'queue-rejected' | 'credit-rejected';

/** What became of a message that was sent; nothing is set when its reply was read. */
export interface SendResult {
  /** The thread went on to another chat meanwhile. */
  staleSend?: true;
  refused?: boolean;
  /** Why it was refused, unless the connection failed. */
  reason?: ChatErrorInfo;
  /** A reply was running after all, and the server put the message behind it. */
  queued?: QueueAck;
  /** A reply was running after all, and the message still has to be put into the queue. */
  activeRunBusy?: ChatErrorInfo;
  creditRejected?: ChatErrorInfo;
}

export interface ChatTurnInput {
  parts: ChatUIMessage['parts'];
  /** Extra fields of the request, such as the chosen model. */
  body?: Record<string, unknown>;
  id?: string;
  /**
   * For a text that repeats messages whose answers were lost. It is called before anything is said, with what the server has,
   * and gives what is left to say.
   */
  revise?: (isKnown: (messageId: string) => boolean) => Pick<ChatTurnInput, 'id' | 'parts'> | undefined;
  onAccepted?: () => void;
  onQueued?: () => void;
  onSent?: () => void;
  onQueueRejected?: (error: unknown) => void;
  onRefused?: (reason?: ChatErrorInfo) => void;
  onCreditRejected?: () => void;
}

export type SendMessage = (
  message: DoorMessage,
  options?: { body?: Record<string, unknown> },
  extra?: { onAccepted?: () => void },
) => Promise<SendResult>;

interface TurnContext {
  isTurnBusy: boolean;
  /** The agent waits for an answer of the user. */
  pendingGate: boolean;
  queue: Pick<ChatQueue, 'paused' | 'enqueue' | 'syncFromStatus'> & { items: unknown[] };
  sendMessage: SendMessage;
  probeAndResume: (reason: ProbeReason) => Promise<ProbeResult>;
}

const someText = (parts: ChatPart[], test: (text: string) => boolean) =>
  parts.some((part) => part.type === 'text' && test(part.text));

export const isEmptyTurn = ({ parts }: ChatTurnInput) => !someText(parts, (text) => text.trim() !== '');

/** Delivers what the user said: to an idle agent as a new turn, else behind or into the running reply. */
export async function submitChatTurn(context: TurnContext, turn: ChatTurnInput): Promise<TurnOutcome> {
  if (isEmptyTurn(turn)) return 'empty';
  if (!context.isTurnBusy) return send(context, turn);
  // The agent reads files only with a turn of their own.
  return context.pendingGate && !someText(turn.parts, hasAttachmentMarkers)
    ? steerPastGate(context, turn)
    : enqueue(context, turn);
}

/** The server may have started a reply for the message: this finds it. */
const lookForReply = ({ probeAndResume }: TurnContext) => void probeAndResume('before-send').catch(() => {});

async function enqueue(context: TurnContext, turn: ChatTurnInput): Promise<TurnOutcome> {
  const { id, parts, body } = turn;
  try {
    await context.queue.enqueue({ id, parts }, { body });
  } catch (error) {
    turn.onQueueRejected?.(error);
    lookForReply(context);
    return 'queue-rejected';
  }
  turn.onAccepted?.();
  turn.onQueued?.();
  lookForReply(context);
  return 'queued';
}

async function steerPastGate(context: TurnContext, turn: ChatTurnInput): Promise<TurnOutcome> {
  const { id, parts, body } = turn;
  const result = await context.queue.enqueue({ id, parts }, { body, steer: true }).catch((error) => {
    turn.onQueueRejected?.(error);
  });
  if (!result) return 'queue-rejected';
  // The reply has ended meanwhile, or goes on without the user.
  if ('steered' in result && !result.steered) return enqueue(context, turn);
  const isQueued = 'queued' in result;
  turn.onAccepted?.();
  (isQueued ? turn.onQueued : turn.onSent)?.();
  if (!('steered' in result)) lookForReply(context);
  return isQueued ? 'queued' : 'sent';
}

async function send(context: TurnContext, turn: ChatTurnInput): Promise<TurnOutcome> {
  const { queue, sendMessage } = context;
  const { id, parts, body, onAccepted } = turn;
  // The server goes on with its queue after a new turn.
  if (queue.paused) queue.syncFromStatus({ queue: { queuedCount: queue.items.length, paused: false } });
  const result = await sendMessage({ ...(id && { id }), parts }, body && { body }, onAccepted && { onAccepted });
  if (result.staleSend) return 'stale';
  if (result.refused) {
    turn.onRefused?.(result.reason);
    return 'refused';
  }
  if (result.queued) {
    turn.onQueued?.();
    return 'queued';
  }
  if (result.activeRunBusy) return enqueue(context, turn);
  if (result.creditRejected) {
    turn.onCreditRejected?.();
    return 'credit-rejected';
  }
  turn.onSent?.();
  return 'sent';
}
