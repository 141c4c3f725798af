import type { ChatPart, ChatUIMessage } from './chat-message';
import { isToolLikePart } from './tool-part';

const VISIBLE_TYPES = new Set(['reasoning', 'data-conversation-input', 'data-context-compaction', 'data-error']);

const isVisible = (part: ChatPart) =>
  part.type === 'text' ? Boolean(part.text) : VISIBLE_TYPES.has(part.type) || isToolLikePart(part);

export const hasVisibleContent = ({ parts }: ChatUIMessage): boolean => parts.some(isVisible);
