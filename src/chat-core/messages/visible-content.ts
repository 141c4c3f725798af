import type { ChatPart, ChatUIMessage } from './chat-message';
import { DATA_PART_USES } from './data-parts';
import { isToolLikePart } from './tool-part';

function isVisible(part: ChatPart): boolean {
  if (part.type === 'text') return Boolean(part.text);
  return part.type === 'reasoning' || isToolLikePart(part) || typeof DATA_PART_USES.get(part.type) === 'function';
}

export const hasVisibleContent = ({ parts }: ChatUIMessage): boolean => parts.some(isVisible);
