import { memo } from 'react';

import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import type { MessageFeedback } from '@/chat-core/messages/assistant-meta';
import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import type { MediaTasks } from '@/chat-core/timeline/tool-row';
import { FailureGuard } from '@/ui/failure-guard';

import { AssistantMessage } from './assistant-message';
import type { Sender } from './message-sender';
import { UserMessage } from './user-message';
import type { OpenFile } from '../cards/generated-image-gallery';
import { UnknownBlock } from '../tools/unknown-block';

/** What all messages of a chat have in common. The handlers keep their identity, or each row draws at each update. */
export interface MessageHost {
  baseId: string;
  /** The app that the chat belongs to. */
  contextAppId?: string;
  /** Several people write in the chat. */
  shared?: boolean;
  assistantName?: string;
  filesClient?: SandboxFilesClient;
  mediaTasks?: MediaTasks;
  resolveResourceName?: (resourceType: string, resourceId: string) => string | undefined;
  onOpenPath?: (path: string) => void;
  /** Tells whether it took care of the link. */
  onLinkPress?: (href: string) => boolean;
  onOpenFile?: OpenFile;
  onRetry?: () => void;
  onFeedback?: (messageId: string, feedback: MessageFeedback, comment?: string) => Promise<boolean>;
}

export interface MessageItemProps extends MessageHost {
  message: ChatUIMessage;
  sender?: Sender;
  senderIsForeign?: boolean;
  /** Whether the row names the author. It does not when the message before is by the same one. */
  showSenderHeader?: boolean;
  /** The message is the reply that is being written. */
  streaming?: boolean;
  /** When the user last asked for something, in milliseconds since the epoch. */
  startedAt?: number;
}

export const MessageItem = memo(function MessageItem(props: MessageItemProps) {
  const { message } = props;
  return (
    <FailureGuard of={message} fallback={<UnknownBlock type="message" />}>
      {message.role === 'user' ? <UserMessage {...props} /> : <AssistantMessage {...props} />}
    </FailureGuard>
  );
});
