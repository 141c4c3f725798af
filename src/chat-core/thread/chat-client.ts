import {
  lastAssistantMessageIsCompleteWithApprovalResponses,
  type ChatStatus,
  type ChatTransport,
  type UIMessageChunk,
} from 'ai';
import { createStore } from 'zustand/vanilla';

import { HttpErrorCode } from '@/core/http-error';

import { keepSeen } from './keep-seen';
import { newReply, readReply } from './read-reply';
import type { DataEvent } from './stream-signals';
import { parseStructuredError } from '../errors/structured-error';
import { isRecoverableStreamTransportError } from '../errors/transport-error';
import { deduplicateMessageSnapshots } from '../history/merge-messages';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import type { DoorMessage } from '../transport/chat-endpoints';

export interface ChatClientState {
  messages: ChatUIMessage[];
  status: ChatStatus;
  error?: Error;
}

/** How a reply ended for this device. */
export interface ReplyEnd {
  message: ChatUIMessage;
  /** It was stopped here. */
  isAbort: boolean;
  /** The connection broke: the reply may go on at the server. */
  isDisconnect: boolean;
  isError: boolean;
}

/** A stored copy of the running reply with the number of the last event that it holds. */
export interface ResumePoint {
  message: ChatUIMessage;
  afterSeq: number;
}

interface ChatClientHost {
  getTransport: () => ChatTransport<ChatUIMessage>;
  findResumePoint: () => ResumePoint | undefined;
  /** The server has taken a new message. */
  onAccepted: () => void;
  onData: (event: DataEvent) => void;
  onError: (error: Error) => void;
  onFinish: (end: ReplyEnd) => void;
}

type Change<Value> = Value | ((held: Value) => Value);
type Trigger = 'submit-message' | 'regenerate-message';
type Events = ReadableStream<UIMessageChunk>;

interface Run {
  stopping: AbortController;
  ended: Promise<void>;
}

const isNotFound = ({ message }: Error) => parseStructuredError(message)?.code === HttpErrorCode.NOT_FOUND;

const toError = (failure: unknown) => (failure instanceof Error ? failure : new Error(String(failure)));

/** Waits no longer than until the signal: not every request can be told to end. */
function untilAborted<Answer extends Events | null>(request: Promise<Answer>, signal: AbortSignal): Promise<Answer> {
  return new Promise((resolve, reject) => {
    request.then(resolve, reject);
    signal.addEventListener('abort', () => {
      reject(new Error('stopped'));
      request.then((late) => late?.cancel()).catch(() => {});
    });
  });
}

/**
 * Holds the messages of one chat and reads one reply at a time into them.
 * `store` is for the screen and follows a streaming reply at its own pace; everything else is up to date.
 */
export class ChatClient {
  private state: ChatClientState = { messages: [], status: 'ready' };
  readonly store = createStore<ChatClientState>(() => this.state);
  private run?: Run;
  /** Asks for the running reply. */
  private connecting?: AbortController;
  private publishing?: ReturnType<typeof setTimeout>;

  constructor(
    private readonly chatId: string,
    private readonly throttleMs: number,
    private readonly host: ChatClientHost,
  ) {}

  get messages(): ChatUIMessage[] {
    return this.state.messages;
  }

  get status(): ChatStatus {
    return this.state.status;
  }

  setMessages = (change: Change<ChatUIMessage[]>): void => {
    const messages = typeof change === 'function' ? change(this.messages) : change;
    if (messages !== this.messages) this.change({ messages: deduplicateMessageSnapshots(messages) });
  };

  /** Settles once the reply has been read and all callbacks ran. */
  async sendMessage({ id, parts }: DoorMessage & { id: string }, body?: object): Promise<void> {
    const message: ChatUIMessage = { id, role: 'user', parts };
    this.setMessages((held) => [...held, message]);
    await this.request('submit-message', [message], newReply(), { body });
  }

  /** Asks for the reply to the last prompt again. */
  async regenerate(): Promise<void> {
    const prompt = this.messages.findLastIndex(({ role }) => role === 'user');
    this.setMessages((held) => held.slice(0, prompt + 1));
    await this.request('regenerate-message', this.messages, newReply());
  }

  /** Goes on reading the reply that runs on the server, if there is one. */
  resumeStream = async (): Promise<void> => {
    if (this.run) return;
    this.connecting?.abort();
    const { signal } = (this.connecting = new AbortController());
    const point = this.host.findResumePoint();
    const body = point && { afterSeq: point.afterSeq, messageId: point.message.id };
    const request = this.host.getTransport().reconnectToStream({ chatId: this.chatId, body });
    const events = await untilAborted(request, signal).catch((failure) => {
      if (signal.aborted) return null;
      throw failure;
    });
    // A turn that began meanwhile reads the reply itself.
    if (this.run) await events?.cancel();
    else if (events) await this.follow(async () => events, point?.message);
  };

  /** Settles once the reading has ended and its callbacks ran. */
  stop = async (): Promise<void> => {
    this.connecting?.abort();
    this.run?.stopping.abort();
    await this.run?.ended;
  };

  clearError = (): void => {
    if (this.status === 'error') this.change({ status: 'ready', error: undefined });
  };

  /** Answers a tool that may only run with the user's consent, and goes on when that was the last one to wait. */
  addToolApprovalResponse = async (answer: { id: string; approved: boolean; reason?: string }): Promise<void> => {
    const respond = (part: ChatUIMessage['parts'][number]) =>
      'approval' in part && part.state === 'approval-requested' && part.approval.id === answer.id
        ? { ...part, state: 'approval-responded' as const, approval: { ...part.approval, ...answer } }
        : part;
    this.setMessages((held) =>
      held.map((message, index) =>
        index === held.length - 1 ? { ...message, parts: message.parts.map(respond) } : message,
      ),
    );
    if (!this.run) await this.goOnWhenApproved();
  };

  private async goOnWhenApproved(): Promise<void> {
    const reply = this.messages.at(-1);
    if (!reply || !lastAssistantMessageIsCompleteWithApprovalResponses({ messages: this.messages })) return;
    await this.request('submit-message', this.messages, reply, { messageId: reply.id });
  }

  private async request(
    trigger: Trigger,
    messages: ChatUIMessage[],
    reply: ChatUIMessage,
    { messageId, body }: { messageId?: string; body?: object } = {},
  ): Promise<void> {
    while (this.run) await this.stop();
    await this.follow(async (abortSignal) => {
      const request = { chatId: this.chatId, messages, messageId, body, abortSignal };
      const transport = this.host.getTransport();
      const events = await transport.sendMessages({ ...request, trigger }).catch((refusal: Error) => {
        // The server never had the prompt, or has lost it.
        if (trigger === 'submit-message' || !isNotFound(refusal)) throw refusal;
        return transport.sendMessages({ ...request, trigger: 'submit-message' });
      });
      if (trigger === 'submit-message') this.host.onAccepted();
      return events;
    }, reply);
  }

  private async follow(open: (signal: AbortSignal) => Promise<Events>, copy?: ChatUIMessage): Promise<void> {
    const stopping = new AbortController();
    const ended = this.read(open, stopping, copy);
    this.run = { stopping, ended: ended.then(() => {}) };
    if ((await ended) && !this.run) await this.goOnWhenApproved();
  }

  /** True when the reply was read to its end. */
  private async read(
    open: (signal: AbortSignal) => Promise<Events>,
    stopping: AbortController,
    copy?: ChatUIMessage,
  ): Promise<boolean> {
    const { host } = this;
    const { signal } = stopping;
    let message = copy ?? newReply();
    let error: Error | undefined;
    this.change({ status: 'submitted', error: undefined });
    try {
      const events = await untilAborted(open(signal), signal);
      const { messages } = this;
      await readReply({ events, signal, copy, messages, onData: host.onData }, (next) => this.put((message = next)));
    } catch (failure) {
      // A connection that breaks behind the end of the reply takes nothing away.
      const isWhole = message !== copy && isFinalizedGenerationMessage(message);
      if (!signal.aborted && !isWhole) error = toError(failure);
    }
    const isAbort = signal.aborted;
    // A request that went unanswered may still be open.
    stopping.abort();
    this.run = undefined;
    if (error) this.fail(error);
    else this.change({ status: 'ready' });
    const isDisconnect = isRecoverableStreamTransportError(error);
    host.onFinish({ message, isAbort, isDisconnect, isError: error !== undefined });
    return !isAbort && !error;
  }

  private fail(error: Error): void {
    this.change({ status: 'error', error });
    this.host.onError(error);
  }

  private put(copy: ChatUIMessage): void {
    const isHeld = this.messages.some(({ id }) => id === copy.id);
    const messages = isHeld
      ? this.messages.map((message) => (message.id === copy.id ? copy : message))
      : [...this.messages, copy];
    this.change({ status: 'streaming', messages });
  }

  private change(change: Partial<ChatClientState>): void {
    this.state = { ...this.state, ...change };
    if (this.status !== 'streaming') this.publish();
    else this.publishing ??= setTimeout(() => this.publish(), this.throttleMs);
  }

  private publish(): void {
    clearTimeout(this.publishing);
    this.publishing = undefined;
    const messages = keepSeen(this.messages, this.store.getState().messages);
    this.store.setState({ ...this.state, messages });
  }
}
