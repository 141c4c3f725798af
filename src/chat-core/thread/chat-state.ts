import type { ChatStatus } from 'ai';
import { createStore } from 'zustand/vanilla';

import { keepSeen } from './keep-seen';
import { deduplicateMessageSnapshots } from '../history/merge-messages';
import type { ChatUIMessage } from '../messages/chat-message';
import type { PendingSteer } from '../queue/pending-steer';
import type { GenerationActivity } from '../resume/generation-activity';
import { isTransportActive } from '../resume/probe-reason';

/** All that goes on in one chat. */
export interface ChatState {
  messages: ChatUIMessage[];
  /** Whether this device sends, reads a reply or does neither. */
  status: ChatStatus;
  error?: Error;
  /** What is known of the newest reply, whoever reads it. */
  generationActivityState: GenerationActivity;
  activeMessageId?: string;
  /** The reply may run on, and this device tries to find it again. */
  isSearching: boolean;
  /** The user stopped a reply: what waits stays until the queue is resumed. */
  paused: boolean;
  /** Texts that the server has taken into the running reply, and that the reply does not show yet. */
  pendingSteers: PendingSteer[];
  retry: Retry;
}

/** How the search for a lost reply is going. */
export interface Retry {
  /** How often it has failed since it last got somewhere. */
  attempt: number;
  maxAttempts: number;
  isRetrying: boolean;
  /** In milliseconds since the epoch. */
  nextRetryAt: number | null;
  giveUp: boolean;
  online: boolean;
  visible: boolean;
}

export interface RetryState extends Retry {
  retryNow: () => void;
}

type Change<Value> = Value | ((held: Value) => Value);

/**
 * The one record that all parts of the engine read and change. `store` is for the screen and follows a streaming reply
 * at its own pace; `now` is up to date.
 */
export class ChatStore {
  now: ChatState = {
    messages: [],
    status: 'ready',
    generationActivityState: 'none',
    isSearching: false,
    paused: false,
    pendingSteers: [],
    retry: {
      attempt: 0,
      maxAttempts: 10,
      isRetrying: false,
      nextRetryAt: null,
      giveUp: false,
      online: true,
      visible: true,
    },
  };
  readonly store = createStore<ChatState>(() => this.now);
  private publishing?: ReturnType<typeof setTimeout>;

  constructor(private readonly throttleMs: number) {}

  get isStreaming(): boolean {
    return isTransportActive(this.now.status);
  }

  set(change: Partial<ChatState>): void {
    this.now = { ...this.now, ...change };
    if (this.now.status !== 'streaming') this.publish();
    else this.publishing ??= setTimeout(() => this.publish(), this.throttleMs);
  }

  setRetry(change: Partial<Retry>): void {
    const { retry } = this.now;
    const isNews = Object.entries(change).some(([key, value]) => retry[key as keyof Retry] !== value);
    if (isNews) this.set({ retry: { ...retry, ...change } });
  }

  /** Of a message that is given twice, the last copy stays. */
  setMessages = (change: Change<ChatUIMessage[]>): void => {
    const held = this.now.messages;
    const messages = typeof change === 'function' ? change(held) : change;
    if (messages !== held) this.set({ messages: deduplicateMessageSnapshots(messages) });
  };

  changeMessage(messageId: string, change: (message: ChatUIMessage) => ChatUIMessage): void {
    this.setMessages((held) => held.map((message) => (message.id === messageId ? change(message) : message)));
  }

  private publish(): void {
    clearTimeout(this.publishing);
    this.publishing = undefined;
    const messages = keepSeen(this.now.messages, this.store.getState().messages);
    this.store.setState({ ...this.now, messages });
  }
}
