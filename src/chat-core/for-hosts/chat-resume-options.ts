import type { ChatStatus } from 'ai';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

import type { SetMessages } from '../history/chat-history';
import type { ChatUIMessage } from '../messages/chat-message';
import type { ChatPlatform } from '../transport/chat-platform';
import type { ResumePoint } from '../transport/chat-transport';

/** What the chat thread lends to the resume controller. Every member is read at the moment of its use. */
export interface ChatResumeOptions {
  chatId?: string;
  status: ChatStatus;
  /** The chat client's status at this moment: `status` lags behind it until the next render. */
  getStatus?: () => ChatStatus;
  error?: Error;
  /**
   * Settles when the resumed reply has been read to its end. The request is to carry this body: the events go on behind those
   * that the stored copy holds.
   */
  resumeStream: (request?: { body: ResumePoint }) => Promise<unknown>;
  /** Changes the messages that the chat client holds: a reply that comes from its start again is emptied before. */
  setMessages?: SetMessages;
  /** Stops the local stream and waits, not for ever, until the chat client is done with it. */
  abortLocalStream?: () => Promise<unknown>;
  clearError: () => void;
  /** Gives the newest page as the server has it. */
  refreshMessages: () => Promise<ChatUIMessage[] | undefined>;
  fetchGenerationStatus: (signal: AbortSignal, streamInstanceId?: string) => Promise<IChatGenerationStatus>;
  onGenerationStatus?: (status: IChatGenerationStatus) => void;
  /** In milliseconds since the epoch. */
  getLastStreamActivityAt?: () => number | undefined;
  getCurrentStreamInstanceId?: () => string | undefined;
  /** With an id, forgets the binding only if it is that one. */
  clearCurrentStreamBinding?: (streamInstanceId?: string) => void;
  hasFinalizedMessage?: (messageId?: string) => boolean;
  /** Without an id, it is about the last message. */
  shouldShowRecoveringUi?: (messageId?: string) => boolean;
  onReplyCompleted?: (messageId?: string) => void | Promise<void>;
  /** Others may start replies in this chat at any time. */
  alwaysPollWhenIdle?: boolean;
  /** The chat does not exist on the server yet. */
  unwritten?: boolean;
  platform?: ChatPlatform;
}
