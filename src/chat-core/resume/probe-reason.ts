import type { ChatStatus } from 'ai';

interface ProbeRule {
  /** Asks the server even if the last reply ended in failure. */
  afterFailure?: boolean;
  /** Takes a running local stream for an answer. */
  trustsStream?: boolean;
  /** May take the reply over from a local stream that still runs. */
  reclaims?: boolean;
  /** Attaches anew even to a reply that counts as attached. */
  forces?: boolean;
}

const plain: ProbeRule = { afterFailure: true, trustsStream: true };
const insist: ProbeRule = { ...plain, forces: true };
const repair: ProbeRule = { reclaims: true, forces: true };

const RULES = {
  mount: plain,
  'initial-db-sync': plain,
  visible: plain,
  online: plain,
  focus: plain,
  idle: plain,
  'silent-watchdog': { reclaims: true },
  disconnect: repair,
  'transport-error': repair,
  retry: repair,
  manual: insist,
  'local-break': insist,
  'before-send': insist,
  'queue-drain': insist,
  finish: { afterFailure: true },
} satisfies Record<string, ProbeRule>;

/** Why the client asks the server how the reply of a chat stands. */
export type ProbeReason = keyof typeof RULES;

const ruleOf = (reason: string): ProbeRule => (Object.hasOwn(RULES, reason) ? RULES[reason as ProbeReason] : plain);

export const isTerminalErrorProbeAllowed = (reason: string): boolean => ruleOf(reason).afterFailure ?? false;
export const isTransportActiveProbe = (reason: string): boolean => ruleOf(reason).trustsStream ?? false;
export const canReclaimActiveTransport = (reason: string): boolean => ruleOf(reason).reclaims ?? false;
export const shouldForceAttachActiveGeneration = (reason: string): boolean => ruleOf(reason).forces ?? false;

/** The local stream runs. */
export const isTransportActive = (status: ChatStatus): boolean => status === 'submitted' || status === 'streaming';
