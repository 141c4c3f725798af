import type { IDataSelection } from '@/api/chat/chat-context';
import type { QueueAck } from '@/api/chat/queue-ack';

import type { ChatUIMessage } from './chat-message';
import { getContextLabel, getQueueAck } from './data-part';
import { getMessageText } from './message-text';

/** A user message as its row shows it. */
export interface UserMessageView {
  text: string;
  /** What the user had open. */
  contextLabels: string[];
  /** Set when the message waits for its turn. */
  queueAck?: QueueAck;
  /** What the user had selected. */
  selections: IDataSelection[];
  /** The message steered a running reply. */
  steered: boolean;
}

export const isSteered = ({ parts }: ChatUIMessage): boolean => parts.some(({ type }) => type === 'data-steered');

export function describeUserMessage(message: ChatUIMessage): UserMessageView {
  const { parts } = message;
  return {
    text: getMessageText(message),
    contextLabels: parts.map(getContextLabel).filter((label) => label !== undefined),
    queueAck: parts.map(getQueueAck).find(Boolean),
    selections: parts
      .flatMap((part) => (part.type === 'data-selections' && part.data?.selections) || [])
      .filter(Boolean),
    steered: isSteered(message),
  };
}
