import type { AskFormProgress } from '@/chat-core/gates/use-ask-question-form';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { isToolPart } from '@/chat-core/messages/tool-part';
import { onAccountGone } from '@/shell/session/account-data';

/**
 * By tool call, how far the user has come with the agent's questions. Another page in front takes the form down, and the next
 * form goes on from there.
 */
export const unfinishedAnswers = new Map<string, AskFormProgress>();
onAccountGone(() => unfinishedAnswers.clear());

/** Takes out what the user has typed for questions of a chat that ended without these words. */
export function takeTypedAnswers(messages: ChatUIMessage[], pendingCallId?: string): string {
  const calls = messages.flatMap(({ parts }) => parts.filter(isToolPart)).map(({ toolCallId }) => toolCallId);
  const ended = calls.filter((id) => id !== pendingCallId && unfinishedAnswers.has(id));
  const texts = ended.flatMap((id) => Object.values(unfinishedAnswers.get(id)!.drafts).map(({ custom }) => custom));
  for (const id of ended) unfinishedAnswers.delete(id);
  return texts.filter(Boolean).join('\n\n');
}
