import type { DynamicToolUIPart, ToolUIPart, UIMessage } from 'ai';

import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import type { IChatMessageMetadata } from '@/api/chat/message-metadata';

import type { ChatDataParts } from './data-parts';

export interface ChatMessageMetadata extends IChatMessageMetadata {
  /** A queued message that the device is still posting. */
  sending?: boolean;
}

/** One message of a chat. Its parts come unchecked from the server, so any member of theirs may be missing. */
export interface ChatUIMessage extends UIMessage<ChatMessageMetadata, ChatDataParts> {
  /** Missing on messages made on the device. */
  createdAt?: string;
  feedback?: IStoredChatMessage['feedback'];
  createdBy?: string;
  /** The server has listed the message, or the host has added it. Missing on what was said or read here and is not listed yet. */
  origin?: 'listed' | 'host';
}

export type ChatPart = ChatUIMessage['parts'][number];

/** A call of a tool named in the part's type ("tool-Bash"), or in the part itself ("dynamic-tool"). */
export type ToolPart = ToolUIPart | DynamicToolUIPart;
