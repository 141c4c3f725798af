import type { PendingSteer } from '@/chat-core/queue/pending-steer';
import type { QueuedItem } from '@/chat-core/queue/queued-item';
import type { RetryState } from '@/chat-core/thread/chat-state';

/** How a reply whose connection broke is being taken up again. */
export interface ChatRecovery {
  active: boolean;
  reconnecting: boolean;
  retry: RetryState;
}

/** The messages that wait for the running reply, and what can be done with them. */
export interface ChatSessionQueue {
  items: QueuedItem[];
  count: number;
  paused: boolean;
  steerEnabled: boolean;
  /** Messages that the server has taken into the running reply, and that the reply does not show yet. */
  pendingSteers: Pick<PendingSteer, 'id' | 'text'>[];
  remove: (id: string) => Promise<boolean>;
  steer: (id: string) => Promise<boolean>;
  resume: () => Promise<void>;
}

/** What became of a message: the composer gives a rejected one back to the user. */
export type SendOutcome = 'sent' | 'queued' | 'rejected';
