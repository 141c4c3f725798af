/** Under this key of a message's metadata a run marks what it wrote. */
export const ROUTINE_MESSAGE_METADATA_KEY = 'routine';

export function routineRunIdOfMessage(metadata: unknown): string | undefined {
  const mark = (metadata as Record<string, { runId?: unknown } | null> | null)?.[ROUTINE_MESSAGE_METADATA_KEY];
  return typeof mark?.runId === 'string' ? mark.runId : undefined;
}
