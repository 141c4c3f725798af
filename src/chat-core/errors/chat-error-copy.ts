import { ChatErrorCode } from '@/api/ai/chat-error-code';

interface ErrorCopy<TextKey> {
  title?: TextKey;
  description?: TextKey;
  /** Whether the user can try again. True when left out. */
  retryable?: boolean;
}

/** Keeps the names of the texts in the type, so that a screen can't ask for one that no language has. */
const table = <TextKey extends string>(rows: Partial<Record<string, ErrorCopy<TextKey>>>) => rows;

/** The errors that have a wording of their own, with the keys of their texts below "chat.errorCodes". */
export const CHAT_ERROR_COPY = table({
  [ChatErrorCode.SANDBOX_BUSY]: { description: 'sandboxActiveRunBusy', retryable: false },
  [ChatErrorCode.SANDBOX_CAPACITY_FULL]: { description: 'sandboxCapacityFull' },
  [ChatErrorCode.SANDBOX_TRANSIENT]: { description: 'sandboxTransient' },
  [ChatErrorCode.SANDBOX_SNAPSHOT_NOT_FOUND]: { description: 'sandboxSnapshotNotFound' },
  [ChatErrorCode.MODEL_NOT_SUPPORTED]: { title: 'modelNotSupported' },
  [ChatErrorCode.BYOK_MODEL_NOT_SUPPORTED]: { title: 'byokModelNotSupported' },
  [ChatErrorCode.IMAGE_PROCESSING_FAILED]: {
    title: 'imageProcessingFailed',
    description: 'imageProcessingFailedDescription',
  },
  [ChatErrorCode.AGENT_START_FAILED]: { title: 'agentStartFailed' },
  [ChatErrorCode.AGENT_SESSION_LOST]: { title: 'agentSessionLost' },
  [ChatErrorCode.IDLE_TIMEOUT]: { description: 'idleTimeout' },
  [ChatErrorCode.DANGLING_TOOL_USE]: { description: 'danglingToolUse' },
  [ChatErrorCode.API_ERROR_5XX]: { title: 'modelServiceUnavailable' },
  [ChatErrorCode.PROVIDER_INSUFFICIENT_BALANCE]: { title: 'providerInsufficientBalance', retryable: false },
});

export type ChatErrorCopy = NonNullable<(typeof CHAT_ERROR_COPY)[string]>;
