import type { QueryClient } from '@tanstack/react-query';
import { generateId, lastAssistantMessageIsCompleteWithApprovalResponses, type ChatTransport } from 'ai';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { getLastTextContent } from '@/api/chat/last-text-content';
import { readQueueAck, type QueueAck } from '@/api/chat/queue-ack';
import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';
import { HttpErrorCode } from '@/core/http-error';

import { ChatStore } from './chat-state';
import type { ChatThreadOptions } from './chat-thread-options';
import { isUnfinishedReply } from './initial-resume';
import { newReply, openReply, readReply, ReplyFailure, type OpenReply } from './read-reply';
import { abortPendingCalls, addErrorPart } from './reply-changes';
import { readQueueChange, readStreamBinding, type DataEvent } from './stream-signals';
import { describeTurn } from './turn-flags';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import { CREDIT_ERROR_CODES } from '../errors/classify-chat-error';
import { parseStructuredError } from '../errors/structured-error';
import { isRecoverableStreamTransportError } from '../errors/transport-error';
import { hasPendingGate } from '../gates/pinned-parts';
import { ChatHistory, type OlderMessages } from '../history/chat-history';
import { findUnsavedTurn, prependMessages } from '../history/message-page';
import type { ChatUIMessage } from '../messages/chat-message';
import type { StreamBinding } from '../messages/data-parts';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { deliver } from '../queue/deliver';
import { addPendingSteers } from '../queue/pending-steer';
import { SendQueue } from '../queue/send-queue';
import {
  submitChatTurn,
  type ChatTurnInput,
  type SendMessage,
  type SendResult,
  type TurnOutcome,
} from '../queue/submit-chat-turn';
import { ReplySearch } from '../resume/reply-search';
import { ReplyWatch } from '../resume/reply-watch';
import { inertChatPlatform } from '../transport/chat-platform';

const THROTTLE_MS = 50;
/** How often a message is said that the server takes and then does not have. */
const MAX_SAYINGS = 3;

type PostRequest = Omit<Parameters<ChatTransport<ChatUIMessage>['sendMessages']>[0], 'chatId' | 'abortSignal'>;

/** A request whose reply this device reads. There is one at a time: nothing of a former one counts. */
interface Reading {
  stopping: AbortController;
  message: ChatUIMessage;
}

/** What the user said last, until the server lists it. */
interface Saying {
  message: ChatUIMessage;
  body?: object;
  times: number;
}

const ignore = () => {};

const toError = (failure: unknown) => (failure instanceof Error ? failure : new Error(String(failure)));

const isNotFound = ({ message }: Error) => parseStructuredError(message)?.code === HttpErrorCode.NOT_FOUND;

/** One chat of this device: its messages, the reply that it reads or looks for, and what waits for its turn. */
export class ChatThread {
  readonly chatId: string;
  readonly chat: ChatStore;
  readonly history: ChatHistory;
  readonly queue: SendQueue;
  readonly watch: ReplyWatch;
  binding?: StreamBinding;
  private readonly search: ReplySearch;
  private isOpen = false;
  private reading?: Reading;
  private said?: Saying;

  constructor(
    cache: QueryClient,
    public options: ChatThreadOptions,
  ) {
    const { platform = inertChatPlatform, endpoints, throttleMs = THROTTLE_MS, sharedChat: isShared = false } = options;
    const { chatId } = endpoints;
    this.chatId = chatId;
    const chat = new ChatStore(throttleMs);
    const history = new ChatHistory(cache, {
      chatId,
      endpoints,
      setMessages: chat.setMessages,
      onFirstPage: (messages) => chat.setMessages((held) => prependMessages(held, messages)),
      queryKey: options.messagesQueryKey,
      pageSize: options.pageSize,
      historyCacheMs: options.historyCacheMs,
      unwritten: options.unwritten,
    });
    const search = new ReplySearch({
      chat,
      history,
      endpoints,
      getStreamInstanceId: () => this.binding?.streamInstanceId,
      onStatus: (status) => this.followStatus(status),
      onCompleted: (messageId) => this.options.onReplyCompleted?.(messageId),
      onSettled: () => this.mendLoss(),
      connect: () => this.connect(),
      dropStream: () => this.dropStream(),
    });
    const isReading = () => this.reading !== undefined;
    this.watch = new ReplyWatch({ chat, history, search, platform, isShared, isReading });
    this.queue = new SendQueue({ chat, history, endpoints, platform });
    this.chat = chat;
    this.history = history;
    this.search = search;
  }

  /** The host's callbacks may be others after each of its renders. */
  update(options: ChatThreadOptions): void {
    this.options = options;
  }

  open(): () => void {
    if (this.options.unwritten) return ignore;
    this.isOpen = true;
    const reading = this.history.refreshMessages().catch(ignore);
    const closings = [this.history.open(), this.watch.open()];
    // Whether there is more to find out depends on what is here.
    void reading.then(() => this.watch.look('mount'));
    return () => {
      this.isOpen = false;
      closings.forEach((close) => close());
    };
  }

  /** Delivers what the user said, as things stand at this moment. */
  submitTurn = async (turn: ChatTurnInput): Promise<TurnOutcome> => {
    const { chat, history, queue, sendMessage, watch } = this;
    const { isTurnBusy } = describeTurn(chat.now);
    const pendingGate = hasPendingGate(chat.now.messages.at(-1));
    const { queuedMessages: items } = history.store.getState();
    const { enqueue, syncFromStatus } = queue;
    return submitChatTurn(
      {
        isTurnBusy,
        pendingGate,
        queue: { items, paused: chat.now.paused, enqueue, syncFromStatus },
        sendMessage,
        probeAndResume: watch.probe,
      },
      turn,
    );
  };

  /** Settles once the reply has been read, or the message was not taken. */
  sendMessage: SendMessage = async ({ id = generateId(), parts }, { body } = {}, { onAccepted } = {}) => {
    this.options.onSendGesture?.();
    this.said = { message: { id, role: 'user', parts }, body, times: 0 };
    return this.say(this.said, onAccepted);
  };

  /** Asks for the last reply again, unless more was said meanwhile, here or elsewhere. */
  regenerate = async (): Promise<void> => {
    const { chat, history } = this;
    const findPrompt = () => chat.now.messages.findLast(({ role }) => role === 'user');
    const prompt = findPrompt();
    await history.refreshMessages().catch(ignore);
    if (!prompt || prompt.id !== findPrompt()?.id) return;
    const end = chat.now.messages.findIndex(({ id }) => id === prompt.id) + 1;
    history.note(...chat.now.messages.slice(end).map(({ id }) => id));
    chat.setMessages((held) => held.slice(0, end));
    const prompted = { messages: chat.now.messages, messageId: undefined };
    await this.request((reading) =>
      this.post(reading, { ...prompted, trigger: 'regenerate-message' }).catch((refusal: Error) => {
        // The server never had the prompt, or has lost it.
        if (!isNotFound(refusal)) throw refusal;
        return this.post(reading, { ...prompted, trigger: 'submit-message' });
      }),
    );
  };

  stop = async ({ server = true }: { server?: boolean } = {}): Promise<boolean> => {
    const { chat, history, options, reading, search } = this;
    chat.setMessages(abortPendingCalls);
    this.said = undefined;
    this.dropStream();
    search.forget();
    chat.set({
      status: 'ready',
      error: undefined,
      generationActivityState: 'failed',
      activeMessageId: undefined,
      isSearching: false,
      pendingSteers: [],
    });
    if (reading) {
      history.note(reading.message.id);
      options.onFinish?.({ message: reading.message, isAbort: true, isDisconnect: false, isError: false });
    }
    if (!server) return true;
    const stopping = options.endpoints.stop().then(
      () => true,
      () => false,
    );
    await search.during(stopping);
    if (!(await stopping)) {
      this.watch.look('manual');
      return false;
    }
    history.note();
    await Promise.all([this.queue.refreshState(), history.refreshMessages().catch(ignore)]);
    return true;
  };

  /** Answers a tool that may only run with the user's consent, and goes on when that was the last one to wait. */
  addToolApprovalResponse = async (answer: { id: string; approved: boolean; reason?: string }): Promise<void> => {
    const { chat } = this;
    const reply = chat.now.messages.at(-1);
    if (!reply) return;
    chat.changeMessage(reply.id, (message) => ({
      ...message,
      parts: message.parts.map((part) =>
        'approval' in part && part.state === 'approval-requested' && part.approval.id === answer.id
          ? { ...part, state: 'approval-responded', approval: { ...part.approval, ...answer } }
          : part,
      ),
    }));
    const { messages } = chat.now;
    if (this.reading || !lastAssistantMessageIsCompleteWithApprovalResponses({ messages })) return;
    const request = { trigger: 'submit-message', messages, messageId: reply.id } as const;
    await this.request((reading) => this.post(reading, request), messages.at(-1));
  };

  submitToolOutput = async (payload: IUpdateToolOutputRo): Promise<void> => {
    await this.options.endpoints.submitToolOutput(payload);
    this.history.note();
    if (!this.chat.isStreaming) this.watch.look('manual');
  };

  submitFeedback = async (
    messageId: string,
    type: NonNullable<ChatUIMessage['feedback']>['type'],
    comment?: string,
  ): Promise<boolean> => {
    const { chat, history, options } = this;
    const before = chat.now.messages.find(({ id }) => id === messageId)?.feedback ?? null;
    const show = (feedback: ChatUIMessage['feedback']) => {
      history.note(messageId);
      chat.changeMessage(messageId, (message) => ({ ...message, feedback }));
    };
    const feedback = type ? { type } : null;
    show(feedback);
    try {
      await options.endpoints.feedback(messageId, type, comment);
      show(feedback);
      return true;
    } catch {
      show(before);
      return false;
    }
  };

  clearMessages = async (): Promise<void> => {
    await this.options.endpoints.clearMessages();
    this.history.note(...this.chat.now.messages.map(({ id }) => id));
    this.chat.setMessages([]);
    await this.history.refreshMessages();
  };

  loadOlderMessages = async (before = this.chat.now.messages.at(0)?.id): Promise<OlderMessages> =>
    before ? this.history.loadOlderMessages(before) : { messages: [], hasMore: this.history.store.getState().hasMore };

  clearError = (): void => {
    if (this.chat.now.status === 'error') this.chat.set({ status: 'ready', error: undefined });
  };

  private async say(saying: Saying, onAccepted = ignore): Promise<SendResult> {
    const { chat, history } = this;
    const { message, body } = saying;
    saying.times += 1;
    chat.setMessages((held) => [...held.filter(({ id }) => id !== message.id), message]);
    const reading = this.begin();
    let reply: OpenReply | undefined;
    try {
      reply = await deliver(
        () => this.post(reading, { trigger: 'submit-message', messages: [message], messageId: undefined, body }),
        () => history.hasArrived(message.id),
        () => reading.stopping.signal.aborted,
      );
    } catch (error) {
      return this.takeBack(reading, message, toError(error));
    }
    history.note(message.id);
    onAccepted();
    this.options.onSendAccepted?.();
    const queued = reply && readQueueAck(reply.first);
    if (queued) return this.moveToQueue(reading, message, queued);
    chat.changeMessage(message.id, (held) => ({ ...held, createdAt: held.createdAt ?? new Date().toISOString() }));
    await this.follow(reading, reply);
    return {};
  }

  /** The server did not take the message: the user has it again, and the thread is as it was before. */
  private takeBack(reading: Reading, message: ChatUIMessage, error: Error): SendResult {
    const { chat, history } = this;
    this.said = undefined;
    chat.setMessages((held) => held.filter(({ id }) => id !== message.id));
    // It may still reach the server.
    history.note();
    if (this.end(reading)) chat.set({ status: 'ready', generationActivityState: 'none' });
    if (!this.isOpen) return { staleSend: true };
    const info = this.describe(error);
    if (info?.activeRunBusy) return { activeRunBusy: info };
    if (!info || !isCreditError(info)) return { refused: true, reason: info };
    this.options.onCreditRejected?.(info, info.httpStatus !== undefined);
    return { creditRejected: info };
  }

  private moveToQueue(reading: Reading, message: ChatUIMessage, queued: QueueAck): SendResult {
    const { chat, history, queue, watch } = this;
    this.said = undefined;
    chat.setMessages((held) => held.filter(({ id }) => id !== message.id));
    history.placeQueued(message).confirm();
    queue.syncFromAck(queued);
    if (this.end(reading)) chat.set({ status: 'ready' });
    watch.look('queue-drain');
    return { queued };
  }

  /** The server has lost what it had taken. That is said again, unless the user has stopped the reply to it. */
  private mendLoss(): void {
    const { chat, history, said } = this;
    const turn = findUnsavedTurn(chat.now.messages);
    const [prompt] = turn;
    if (!prompt || history.store.getState().isBehind) return;
    chat.setMessages((held) => held.filter((message) => !turn.includes(message)));
    if (said?.message.id === prompt.id && said.times < MAX_SAYINGS) void this.say(said);
  }

  private begin(message = newReply()): Reading {
    this.dropStream();
    this.search.forget();
    this.binding = undefined;
    this.reading = { stopping: new AbortController(), message };
    this.chat.set({
      status: 'submitted',
      error: undefined,
      generationActivityState: 'active',
      activeMessageId: undefined,
      isSearching: false,
    });
    return this.reading;
  }

  /** False when the turn went on without this reading, and nothing of it counts any more. */
  private end(reading: Reading): boolean {
    // A request that went unanswered may still be open.
    reading.stopping.abort();
    if (this.reading !== reading) return false;
    this.reading = undefined;
    return true;
  }

  private dropStream(): void {
    if (this.reading) this.end(this.reading);
  }

  private async post({ stopping }: Reading, request: PostRequest): Promise<OpenReply> {
    const transport = this.options.endpoints.createTransport();
    const { signal: abortSignal } = stopping;
    return openReply(await transport.sendMessages({ ...request, chatId: this.chatId, abortSignal }));
  }

  private async request(post: (reading: Reading) => Promise<OpenReply>, copy?: ChatUIMessage): Promise<void> {
    const reading = this.begin(copy);
    try {
      await this.follow(reading, await post(reading));
    } catch (error) {
      if (this.end(reading)) this.conclude(reading.message, toError(error));
    }
  }

  /** The stored copy knows exactly which events it holds, so the reply goes on in that one. */
  private async connect() {
    const copy = this.history.store.getState().messages.at(-1);
    const afterSeq = copy && metadataOf(copy).generation?.resumeAfterSeq;
    const canGoOn = isUnfinishedReply(copy) && copy.id === this.chat.now.messages.at(-1)?.id && Number(afterSeq) > 0;
    const transport = this.options.endpoints.createTransport();
    const body = canGoOn ? { afterSeq, messageId: copy.id } : undefined;
    const events = await transport.reconnectToStream({ chatId: this.chatId, body });
    if (!events) return undefined;
    const reply = await openReply(events);
    return {
      cancel: () => reply.events.cancel(),
      follow: () => void this.follow(this.begin(canGoOn ? copy : undefined), reply),
    };
  }

  private async follow(reading: Reading, reply?: OpenReply): Promise<void> {
    let failure: Error | undefined;
    try {
      if (!reply) throw new Error('The connection to the reply was lost');
      await readReply({
        ...reply,
        signal: reading.stopping.signal,
        copy: reading.message,
        messages: this.chat.now.messages,
        onData: (event) => this.hear(event),
        onMessage: (message) => {
          reading.message = message;
          this.put(message);
        },
      });
    } catch (error) {
      failure = toError(error);
    }
    if (this.end(reading)) this.conclude(reading.message, failure);
  }

  private put(copy: ChatUIMessage): void {
    const { messages: held } = this.chat.now;
    const isHeld = held.some(({ id }) => id === copy.id);
    const messages = isHeld ? held.map((message) => (message.id === copy.id ? copy : message)) : [...held, copy];
    this.chat.set({ status: 'streaming', messages });
  }

  private hear(event: DataEvent): void {
    const { chat, queue, watch, options } = this;
    watch.hear();
    this.binding = readStreamBinding(event) ?? this.binding;
    const change = readQueueChange(event);
    if (change) {
      queue.syncFromStatus({ queue: change });
      const { pendingSteers, messages } = chat.now;
      chat.set({ pendingSteers: addPendingSteers(pendingSteers, messages, change.steering) });
    }
    options.onData?.(event);
  }

  private conclude(message: ChatUIMessage, error?: Error): void {
    const { chat, history, options, watch } = this;
    history.note(message.id);
    chat.set({ pendingSteers: [] });
    const end = { message, isAbort: false, isDisconnect: false, isError: false };
    // A connection that breaks behind the end of the reply takes nothing away.
    if (isFinalizedGenerationMessage(message)) {
      chat.set({ status: 'ready', generationActivityState: 'completed' });
      options.onLiveReply?.(message.id, getLastTextContent(message.parts));
      watch.rest();
      watch.look('finish');
    } else if (error instanceof ReplyFailure && !isRecoverableStreamTransportError(error)) {
      end.isError = true;
      this.fail(error);
    } else {
      // The server ends every reply with its final state: a stream that just ends was cut off.
      end.isDisconnect = true;
      chat.set({ status: error ? 'error' : 'ready', error, isSearching: true });
      options.onTransportBreak?.();
      watch.noteBreak(error ? 'transport-error' : 'disconnect');
    }
    options.onFinish?.(end);
  }

  /** The server has ended the reply with an error, which shows in its place. */
  private fail(error: Error): void {
    const { chat, options, watch } = this;
    const info = this.describe(error);
    if (info) chat.setMessages((held) => addErrorPart(held, info));
    chat.set({ status: 'error', error, generationActivityState: 'failed' });
    if (info && isCreditError(info)) options.onCreditRejected?.(info, info.httpStatus !== undefined);
    watch.look('finish');
  }

  private describe(error: Error): ChatErrorInfo | undefined {
    const info = this.options.mapError(error);
    if (!info) return undefined;
    const status = parseStructuredError(error.message)?.status;
    const httpStatus = typeof status === 'number' ? status : info.httpStatus;
    return { ...info, ...(httpStatus !== undefined && { httpStatus }) };
  }

  private followStatus(status: IChatGenerationStatus): void {
    this.queue.syncFromStatus(status);
    this.options.onGenerationStatus?.(status);
  }
}

const isCreditError = ({ code }: ChatErrorInfo) => code !== undefined && CREDIT_ERROR_CODES.has(code);
