import { generateId } from 'ai';

import type { ChatErrorInfo } from '../errors/chat-error-info';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { ABORTED, isToolPart, isToolPending } from '../messages/tool-part';

/** Whether a tool may run that only does so with the user's consent. */
export interface Consent {
  /** The id of the tool's request for consent. */
  id: string;
  approved: boolean;
  reason?: string;
}

const isPendingCall = (part: ChatPart) => isToolPart(part) && isToolPending(part);

function abortCall(part: ChatPart): ChatPart {
  if (!isToolPart(part) || !isToolPending(part)) return part;
  const { output, approval, ...call } = part;
  return { ...call, state: 'output-error', errorText: ABORTED } as ChatPart;
}

/** Ends the tool calls that a stopped reply leaves open. What has none of them stays the same object. */
export function abortPendingCalls(messages: ChatUIMessage[]): ChatUIMessage[] {
  const hasPending = ({ role, parts }: ChatUIMessage) => role === 'assistant' && parts.some(isPendingCall);
  if (!messages.some(hasPending)) return messages;
  return messages.map((message) =>
    hasPending(message) ? { ...message, parts: message.parts.map(abortCall) } : message,
  );
}

/**
 * Answers the last message where it asks for consent. What came with the request stays, such as the server's signature,
 * without which the server would not run the tool. Where no request has an answer, the given list itself comes back.
 */
export function addConsents(messages: ChatUIMessage[], consents: Consent[]): ChatUIMessage[] {
  const reply = messages.at(-1);
  // Each update of a reply comes by here.
  if (!consents.length || !reply) return messages;
  const parts = reply.parts.map((part) => {
    if (!('approval' in part) || part.state !== 'approval-requested') return part;
    const { approval } = part;
    const consent = consents.find(({ id }) => id === approval.id);
    return consent ? { ...part, state: 'approval-responded' as const, approval: { ...approval, ...consent } } : part;
  });
  const isAnswered = parts.some((part, index) => part !== reply.parts[index]);
  return isAnswered ? [...messages.slice(0, -1), { ...reply, parts }] : messages;
}

/** Ends the reply under way with an error; without one, the error is a reply of its own. */
export function addErrorPart(messages: ChatUIMessage[], errorInfo: ChatErrorInfo): ChatUIMessage[] {
  const part: ChatPart = { type: 'data-error', data: { errorInfo } };
  const isOpen = (message: ChatUIMessage) => message.role === 'assistant' && !isFinalizedGenerationMessage(message);
  const open = messages.findLast(isOpen) ?? { id: generateId(), role: 'assistant' as const, parts: [] };
  const failed: ChatUIMessage = {
    ...open,
    parts: [...open.parts, part],
    metadata: { ...open.metadata, generation: { status: 'failed' } },
  };
  const isHeld = messages.some(({ id }) => id === failed.id);
  return isHeld ? messages.map((message) => (message.id === failed.id ? failed : message)) : [...messages, failed];
}
