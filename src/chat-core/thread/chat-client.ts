import {
  generateId,
  lastAssistantMessageIsCompleteWithApprovalResponses,
  type ChatStatus,
  type ChatTransport,
  type UIMessageChunk,
} from 'ai';
import { createStore } from 'zustand/vanilla';

import { isRecoverableStreamTransportError } from '../errors/transport-error';
import { deduplicateMessageSnapshots } from '../merge-messages';
import { newReply, readReply, type DataEvent } from './read-reply';
import type { ChatUIMessage } from '../messages/chat-message';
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

/** A connection that says nothing for so long is taken for a dead one. */
const CONNECT_LIMIT_MS = 30_000;

type Change<Value> = Value | ((held: Value) => Value);
type Trigger = 'submit-message' | 'regenerate-message';
type Events = ReadableStream<UIMessageChunk>;

interface Run {
  stopping: AbortController;
  ended: Promise<void>;
}

const toError = (failure: unknown) => (failure instanceof Error ? failure : new Error(String(failure)));

/** Waits no longer than until the signal: not every connection can be told to end. */
const untilAborted = <Value>(work: Promise<Value>, signal: AbortSignal) =>
  Promise.race([
    work,
    new Promise<never>((_, reject) => signal.addEventListener('abort', () => reject(new Error('stopped')))),
  ]);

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
  async sendMessage({ id = generateId(), parts }: DoorMessage, body?: object): Promise<void> {
    this.setMessages((held) => [...held, { id, role: 'user', parts }]);
    await this.request('submit-message', newReply(), { body });
  }

  /** Asks again for the given reply, or for the last one. */
  regenerate = async ({ messageId, body }: { messageId?: string; body?: object } = {}): Promise<void> => {
    const index = messageId ? this.messages.findIndex(({ id }) => id === messageId) : this.messages.length - 1;
    const message = this.messages[index];
    if (!message) throw new Error(`message ${messageId ?? ''} not found`);
    this.setMessages((held) => held.slice(0, message.role === 'assistant' ? index : index + 1));
    await this.request('regenerate-message', newReply(), { messageId, body });
  };

  /** Goes on reading the reply that runs on the server, if there is one. */
  resumeStream = async (): Promise<void> => {
    if (this.run) return;
    const point = this.host.findResumePoint();
    let events: Events | null;
    try {
      events = await this.connect(point);
    } catch (failure) {
      if (!this.run) this.fail(toError(failure));
      return;
    }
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

  /** Gives nothing when no reply runs, when it was stopped, or when the answer takes too long. */
  private async connect(point?: ResumePoint): Promise<Events | null> {
    this.connecting?.abort();
    const connecting = new AbortController();
    this.connecting = connecting;
    const timer = setTimeout(() => connecting.abort(), CONNECT_LIMIT_MS);
    const body = point && { afterSeq: point.afterSeq, messageId: point.message.id };
    const answer = this.host.getTransport().reconnectToStream({ chatId: this.chatId, body });
    try {
      return await untilAborted(answer, connecting.signal);
    } catch (failure) {
      if (!connecting.signal.aborted) throw failure;
      answer.then((late) => late?.cancel()).catch(() => {});
      return null;
    } finally {
      clearTimeout(timer);
    }
  }

  private async goOnWhenApproved(): Promise<void> {
    const reply = this.messages.at(-1);
    if (!reply || !lastAssistantMessageIsCompleteWithApprovalResponses({ messages: this.messages })) return;
    await this.request('submit-message', reply, { messageId: reply.id });
  }

  private async request(
    trigger: Trigger,
    reply: ChatUIMessage,
    { messageId, body }: { messageId?: string; body?: object },
  ): Promise<void> {
    while (this.run) await this.stop();
    await this.follow(async (abortSignal) => {
      const { chatId, messages } = this;
      const request = { chatId, messages, trigger, messageId, body, abortSignal };
      const events = await this.host.getTransport().sendMessages(request);
      if (trigger === 'submit-message') this.host.onAccepted();
      return events;
    }, reply);
  }

  private async follow(open: (signal: AbortSignal) => Promise<Events>, reply?: ChatUIMessage): Promise<void> {
    const stopping = new AbortController();
    const ended = this.read(open, stopping, reply);
    this.run = { stopping, ended };
    await ended;
    const isWhole = !stopping.signal.aborted && this.status === 'ready';
    if (isWhole && !this.run) await this.goOnWhenApproved();
  }

  private async read(
    open: (signal: AbortSignal) => Promise<Events>,
    { signal }: AbortController,
    copy?: ChatUIMessage,
  ) {
    const { host } = this;
    let message = copy ?? newReply();
    let failure: unknown;
    this.change({ status: 'submitted', error: undefined });
    try {
      const events = await untilAborted(open(signal), signal);
      const { messages } = this;
      await readReply({ events, signal, copy, messages, onData: host.onData }, (next) => this.put((message = next)));
    } catch (error) {
      failure = error;
    }
    this.run = undefined;
    const error = signal.aborted || failure === undefined ? undefined : toError(failure);
    if (error) this.fail(error);
    else this.change({ status: 'ready' });
    const isDisconnect = isRecoverableStreamTransportError(error);
    host.onFinish({ message, isAbort: signal.aborted, isDisconnect, isError: error !== undefined });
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
    this.store.setState(this.state);
  }
}
