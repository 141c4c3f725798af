import type { ChatTurnInput, TurnOutcome } from './submit-chat-turn';

/** Settles when it is known whether the server has taken a message. */
export type Arrival = Promise<boolean>;

/** The message before this one came back to the user, and this one with it. */
export class HeldBack extends Error {}

/** What the user says reaches the server in the order in which they said it: each message waits for the one before it. */
export class TurnLine {
  /** The arrival of the last message, as long as that message is on its way. */
  private last?: Arrival;
  private waiting = new AbortController();

  async join(
    turn: ChatTurnInput,
    submit: (turn: ChatTurnInput, former?: Arrival) => Promise<TurnOutcome>,
  ): Promise<TurnOutcome> {
    const { last: former, stopping } = this;
    let settle: (hasArrived: boolean) => void = () => {};
    const arrival: Arrival = new Promise((resolve) => (settle = resolve));
    this.last = arrival;
    const leave = (hasArrived: boolean) => {
      if (this.last === arrival) this.last = undefined;
      settle(hasArrived);
    };
    const onAccepted = () => {
      leave(!stopping.aborted);
      turn.onAccepted?.();
    };
    // A message that was held back comes back together with the one before it, and the user has already read why that one was
    // refused.
    const onQueueRejected = (error: unknown) => {
      if (!(error instanceof HeldBack)) turn.onQueueRejected?.(error);
    };
    try {
      return await submit({ ...turn, onAccepted, onQueueRejected }, former);
    } finally {
      leave(false);
    }
  }

  /** Fires when the user presses "Stop": nobody waits any longer for what was said until then. */
  get stopping(): AbortSignal {
    return this.waiting.signal;
  }

  /** The user wants no reply: what still waits comes back, and what is said from now on waits for none of it. */
  stop(): void {
    this.waiting.abort();
    this.waiting = new AbortController();
    this.last = undefined;
  }
}
