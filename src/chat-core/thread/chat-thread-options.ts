import type { QueryKey } from '@tanstack/react-query';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

import type { DataEvent } from './stream-signals';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import type { ChatUIMessage } from '../messages/chat-message';
import type { ChatEndpoints } from '../transport/chat-endpoints';
import type { ChatPlatform } from '../transport/chat-platform';

/** How a reply ended for this device. */
export interface ReplyEnd {
  message: ChatUIMessage;
  /** The user of this device has stopped the reply. */
  isAbort: boolean;
  /** The connection broke: the reply may go on at the server. */
  isDisconnect: boolean;
  isError: boolean;
}

/** The host may pass new functions on every render: the newest ones are called. */
export interface ChatThreadOptions {
  /** A new record means new connections; one of another chat starts the thread over. */
  endpoints: ChatEndpoints;
  platform?: ChatPlatform;
  /** Words an error for the user; nothing when it is not worth telling. */
  mapError: (error: Error) => ChatErrorInfo | null | undefined;
  messagesQueryKey?: (chatId: string) => QueryKey;
  pageSize?: number;
  historyCacheMs?: number;
  /** Others may start replies in this chat. */
  sharedChat?: boolean;
  /** The chat does not exist on the server yet. */
  unwritten?: boolean;
  /** Whether the agent takes messages into a running reply. */
  steerSupported?: boolean;
  /** How often a streaming reply is shown anew, in milliseconds. */
  throttleMs?: number;
  debug?: boolean;
  onFinish?: (end: ReplyEnd) => void;
  onData?: (event: DataEvent) => void;
  onGenerationStatus?: (status: IChatGenerationStatus) => void;
  /** A reply was read to its end here. */
  onLiveReply?: (messageId: string, text: string) => void;
  /** A reply ended out of sight of this thread. */
  onReplyCompleted?: (messageId?: string) => void | Promise<void>;
  /** The server has taken a new message. */
  onSendAccepted?: () => void;
  /**
   * The server has this text of the user no more: it was put into a reply that was stopped before the agent read it, or was lost
   * with the reply to it. A list that comes late may still bring the message with that id.
   */
  onSteerLost?: (text: string, messageId: string) => void;
  onCreditRejected?: (info: ChatErrorInfo, refusedAtSend: boolean) => void;
  onSendGesture?: () => void;
  onTransportBreak?: () => void;
  /** No reply runs, and the server has told how one stands whose connection broke, or that the last one has failed. */
  onSearchEnd?: () => void;
}
