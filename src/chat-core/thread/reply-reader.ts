import type { ChatTransport } from 'ai';

import type { ChatStore } from './chat-state';
import { findResumePoint } from './initial-resume';
import { newReply, openReply, readReply, type OpenReply } from './read-reply';
import { readReplyId, readStreamBinding, type DataEvent } from './stream-signals';
import type { ChatHistory } from '../history/chat-history';
import type { ChatUIMessage } from '../messages/chat-message';
import type { StreamBinding } from '../messages/data-parts';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import type { Connection } from '../resume/reply-search';
import type { ChatEndpoints } from '../transport/chat-endpoints';
import { hearFrom, Silence } from '../transport/dead-connection';

export type PostRequest = Omit<
  Parameters<ChatTransport<ChatUIMessage>['sendMessages']>[0],
  'chatId' | 'abortSignal' | 'messageId'
> & { messageId?: string };

interface ReaderHost {
  chat: ChatStore;
  history: ChatHistory;
  endpoints: Pick<ChatEndpoints, 'chatId' | 'createTransport'>;
  /** Called when a turn begins. What the client has found out about the last turn no longer counts. */
  onBegin: () => void;
  onData: (event: DataEvent) => void;
  /** Adds what the user has answered, and the server does not know yet. */
  complete: (messages: ChatUIMessage[]) => ChatUIMessage[];
  /** The reply has ended, or its connection broke. Not called for a reply that was given up. */
  onEnd: (message: ChatUIMessage, error?: Error) => void;
}

/** A request whose reply this device reads. */
export interface Reading {
  stopping: AbortController;
  message: ChatUIMessage;
  /** The server has the request and tells of the reply. */
  isAnswered?: boolean;
}

export const toError = (failure: unknown) => (failure instanceof Error ? failure : new Error(String(failure)));

const hasCopy = (messages: ChatUIMessage[], messageId: string) => messages.some(({ id }) => id === messageId);

const putCopy = (messages: ChatUIMessage[], copy: ChatUIMessage) =>
  hasCopy(messages, copy.id) ? messages.map((held) => (held.id === copy.id ? copy : held)) : [...messages, copy];

/** Reads one reply at a time into the messages. Nothing that comes late of a former one counts. */
export class ReplyReader {
  /** Ties the reply to the server's stream of it. */
  binding?: StreamBinding;
  private reading?: Reading;

  constructor(private readonly host: ReaderHost) {}

  get isReading(): boolean {
    return this.reading !== undefined;
  }

  /** The server has the request and tells of the reply, which may have no words yet. */
  get isAnswered(): boolean {
    return this.reading?.isAnswered === true;
  }

  begin(message = newReply()): Reading {
    this.drop();
    this.host.onBegin();
    this.binding = undefined;
    this.reading = { stopping: new AbortController(), message };
    this.host.chat.set({
      status: 'submitted',
      error: undefined,
      generationActivityState: 'active',
      activeMessageId: undefined,
      isSearching: false,
    });
    return this.reading;
  }

  /** The turn has not gone on without this reading. */
  reads = (reading: Reading): boolean => this.reading === reading;

  /** False when the turn has gone on without this reading. */
  end(reading: Reading): boolean {
    // A request that went unanswered may still be open.
    reading.stopping.abort();
    if (this.reading !== reading) return false;
    this.reading = undefined;
    return true;
  }

  /** Gives up what is being read, and tells how far it got. */
  drop(): ChatUIMessage | undefined {
    const { reading } = this;
    if (reading) this.end(reading);
    return reading?.message;
  }

  /**
   * Takes over what the history tells. A page may have been asked for before the latest events of the reply, or even before
   * the server stored it, and none may follow for long. One that has the end of the reply is right: nothing more is to be
   * read, and the connection may have died unheard.
   */
  takeOver = (change: (held: ChatUIMessage[]) => ChatUIMessage[]): void => {
    const { binding, reading } = this;
    const { chat, complete, onEnd } = this.host;
    const held = chat.now.messages;
    const messages = change(held);
    const id = binding?.messageId ?? reading?.message.id;
    const end = messages.find((message) => message.id === id && isFinalizedGenerationMessage(message));
    const isRead = reading !== undefined && !end && hasCopy(held, reading.message.id);
    chat.setMessages(complete(isRead ? putCopy(messages, reading.message) : messages));
    if (end && reading?.isAnswered && this.end(reading)) onEnd(end);
  };

  async post({ stopping }: Reading, { messageId, ...request }: PostRequest): Promise<OpenReply> {
    const { chatId, createTransport } = this.host.endpoints;
    const call = { ...request, chatId, messageId, abortSignal: stopping.signal };
    return openReply(await hearFrom(createTransport().sendMessages(call)));
  }

  /** Asks for the reply that runs; nothing when none does, or when an agent at work has had nothing to tell for long. */
  async connect(): Promise<Connection | undefined> {
    const { chat, history, endpoints } = this.host;
    const stored = history.store.getState().messages.at(-1);
    const body = stored?.id === chat.now.messages.at(-1)?.id ? findResumePoint(stored) : undefined;
    const copy = body?.afterSeq === 0 ? { ...stored!, parts: [] } : stored;
    const asking = endpoints.createTransport().reconnectToStream({ chatId: endpoints.chatId, body });
    const opening = asking.then((events) => events && openReply(events));
    const reply = await opening.catch((error) => {
      if (!(error instanceof Silence)) throw error;
    });
    if (!reply) return undefined;
    return {
      cancel: () => reply.events.cancel(),
      follow: () => void this.follow(this.begin(body && copy), reply),
    };
  }

  /** Settles when the reply has been read, or given up. */
  async follow(reading: Reading, reply?: OpenReply): Promise<void> {
    const { chat, history, onData, onEnd } = this.host;
    let failure: Error | undefined;
    reading.isAnswered = true;
    try {
      if (!reply) throw new Error('The connection to the reply was lost');
      const id = readReplyId(reply.first) ?? reading.message.id;
      // The reply is new here: before it, more may have been said on another device.
      if (!hasCopy(chat.now.messages, id)) history.refreshMessages().catch(() => {});
      await readReply({
        ...reply,
        signal: reading.stopping.signal,
        copy: reading.message,
        messages: chat.now.messages,
        onData: (event) => {
          this.binding = readStreamBinding(event) ?? this.binding;
          onData(event);
        },
        onMessage: (message) => {
          reading.message = message;
          this.put(message);
        },
      });
    } catch (error) {
      failure = toError(error);
    }
    if (this.end(reading)) onEnd(reading.message, failure);
  }

  private put(copy: ChatUIMessage): void {
    const { chat, complete } = this.host;
    chat.set({ status: 'streaming', messages: complete(putCopy(chat.now.messages, copy)) });
  }
}
