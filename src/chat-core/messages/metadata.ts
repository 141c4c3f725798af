import type { ChatMessageMetadata, ChatUIMessage } from './chat-message';
import { isRecord } from './json';

export interface ContextUsage {
  /** How much of the model's context is used, and how much there is, both in tokens. */
  usedTokens: number;
  contextWindow: number;
}

export const metadataOf = ({ metadata }: Pick<ChatUIMessage, 'metadata'>): ChatMessageMetadata =>
  isRecord(metadata) ? metadata : {};

/** The model id within a model key, the middle one of its pieces; a text that is no such key stands for itself. */
export const modelIdOf = (selectedModel?: string): string | undefined =>
  typeof selectedModel === 'string' ? (selectedModel.split('@')[1] ?? selectedModel) : undefined;

export function resolveContextUsage(metadata?: ChatMessageMetadata): ContextUsage | undefined {
  const { selectedModel, modelUsage, contextWindowUsed } = metadata ?? {};
  if (!modelUsage || !contextWindowUsed) return undefined;
  const modelId = modelIdOf(selectedModel);
  const models = Object.entries(modelUsage);
  const [, usage] = models.find(([id]) => id === modelId) ?? models[0] ?? [];
  return usage?.contextWindow ? { usedTokens: contextWindowUsed, contextWindow: usage.contextWindow } : undefined;
}
