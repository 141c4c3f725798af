/** The first part of every message. */
export { buildContextPart } from '@/chat-core/messages/outgoing-parts';
