import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { lastPromptId, pendingPromptId } from '@/chat-core/messages/turns';

export interface PromptAnchor {
  /** The prompt that stands at the top while its answer grows. */
  anchored?: string;
  /** The last prompt that was there before, which a retry doesn't bring to the top. Empty when there was none. */
  baseline?: string;
}

/** A prompt that is new to the chat becomes the anchor. Without news the anchor stays the same object. */
export function followPrompt(anchor: PromptAnchor, messages: ChatUIMessage[], busy: boolean): PromptAnchor {
  const { anchored, baseline } = anchor;
  // One that waited in the queue may come together with the beginning of its reply.
  const prompt = lastPromptId(messages);
  if (baseline === undefined && !pendingPromptId(messages, busy)) return { ...anchor, baseline: prompt };
  // The server did not take it, or let it wait: it is new again when it comes back.
  if (anchored && !messages.some(({ id }) => id === anchored)) return { baseline: prompt };
  return busy && prompt && prompt !== anchored && prompt !== baseline ? { ...anchor, anchored: prompt } : anchor;
}
