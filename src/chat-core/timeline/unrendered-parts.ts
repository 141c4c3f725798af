import type { ChatPart } from '../messages/chat-message';

/** The data parts that this version knows, whether they show or not. */
const KNOWN_TYPES = new Set<string>([
  'data-context',
  'data-selections',
  'data-attachments',
  'data-steered',
  'data-conversation-input',
  'data-queue-ack',
  'data-steer-ack',
  'data-queue-changed',
  'data-stream-binding',
  'data-error',
  'data-context-compaction',
  'data-resource-changes',
  'data-artifact',
  'data-app-preview-ready',
  'data-appBuilderStage',
] satisfies ChatPart['type'][]);

/** The types of the data parts that a newer server sends and this version leaves out. */
export const findUnrenderedParts = (parts: ChatPart[]): string[] =>
  parts.map(({ type }) => type).filter((type) => type.startsWith('data-') && !KNOWN_TYPES.has(type));
