import type { ToolPart } from '../messages/chat-message';

/** How long a gate, a tool call that waits for the user, stays open. */
export interface GateDeadline {
  timeoutMs: number;
  /** In milliseconds since the epoch. */
  expiresAt: number;
}

/** The id that an answer to the gate has to name. A call without such an id does not wait for the user. */
export function getPiGateId(part?: ToolPart | null): string | undefined {
  const gateId = part?.callProviderMetadata?.pi?.gateId;
  return typeof gateId === 'string' && gateId ? gateId : undefined;
}

export function getPiGateDeadline(part?: ToolPart | null): GateDeadline | undefined {
  const { timeoutMs, expiresAt } = part?.callProviderMetadata?.pi ?? {};
  if (typeof timeoutMs !== 'number' || typeof expiresAt !== 'number' || timeoutMs <= 0) return undefined;
  return { timeoutMs, expiresAt };
}
