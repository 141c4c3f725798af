// What drives a chat, for hosts that show it: the whole thread, or its parts for a chat client of the host's own.
export { useChatThread, type ChatThreadResult } from './thread/use-chat-thread';
export type { ChatThreadOptions, ReplyEnd } from './thread/chat-thread-options';
export { resolveInitialResume, type InitialResume } from './thread/initial-resume';
export { buildStreamProgressSignature } from './thread/stream-progress';

export * from './transport/chat-endpoints';
export * from './transport/chat-platform';
export { createAppChatEndpoints } from './transport/app-chat-endpoints';
export { createBaseChatEndpoints } from './transport/base-chat-endpoints';
export { createChatTransport, resumeStreamUrl, type ChatTransportOptions } from './transport/chat-transport';
export { postSendDoor, toDoorError } from './transport/send-door';

export { useChatPagination } from './for-hosts/use-chat-pagination';
export type { ChatPaginationOptions } from './for-hosts/host-history';
export {
  DEFAULT_MESSAGE_PAGE_SIZE,
  defaultMessagesQueryKey,
  type OlderMessages,
  type OptimisticRow,
} from './history/chat-history';
export * from './for-hosts/use-chat-resume-controller';
export type { ChatResumeOptions } from './for-hosts/chat-resume-options';
export * from './for-hosts/use-auto-retry';
export type { RetryState } from './thread/chat-state';
export { useChatQueue } from './for-hosts/use-chat-queue';
export type { ChatQueueOptions } from './for-hosts/host-queue';
export type { ChatQueue, EnqueueOptions } from './queue/send-queue';
export * from './queue/queued-item';
export * from './queue/submit-chat-turn';

export { useMediaTasks } from './media/use-media-tasks';
export * from './files/sandbox-files-client';
export { formatBytes } from './files/format-bytes';
