import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { lastPromptId, pendingPromptId } from '@/chat-core/messages/turns';

export interface PromptAnchor {
  /** The prompt that stands at the top while its answer grows. */
  anchored?: string;
  /** The last prompt that was there before, which a retry doesn't bring to the top. Empty when there was none. */
  baseline?: string;
}

/** A prompt that has just been sent becomes the anchor. Without news the anchor stays the same object. */
export function followPrompt(anchor: PromptAnchor, messages: ChatUIMessage[], busy: boolean): PromptAnchor {
  const pending = pendingPromptId(messages, busy);
  if (pending === undefined) {
    return anchor.baseline === undefined ? { ...anchor, baseline: lastPromptId(messages) } : anchor;
  }
  return pending === anchor.anchored || pending === anchor.baseline ? anchor : { ...anchor, anchored: pending };
}
