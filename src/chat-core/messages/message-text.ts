import type { ChatUIMessage } from './chat-message';

export { getLastTextContent } from '@/api/chat/last-text-content';

export const getMessageText = ({ parts }: Pick<ChatUIMessage, 'parts'>): string =>
  parts.map((part) => (part.type === 'text' ? part.text : '')).join('');
