/** The key in a message's metadata that holds the run in which the message was written. */
export const ROUTINE_MESSAGE_METADATA_KEY = 'routine';

export function routineRunIdOfMessage(metadata: unknown): string | undefined {
  const mark = (metadata as Record<string, { runId?: unknown } | null> | null)?.[ROUTINE_MESSAGE_METADATA_KEY];
  return typeof mark?.runId === 'string' ? mark.runId : undefined;
}
