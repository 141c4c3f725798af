import type { QueryClient } from '@tanstack/react-query';
import { generateId, lastAssistantMessageIsCompleteWithApprovalResponses } from 'ai';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { getLastTextContent } from '@/api/chat/last-text-content';
import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';

import { ChatStore } from './chat-state';
import type { ChatThreadOptions } from './chat-thread-options';
import { describeError, isCreditError } from './describe-error';
import { resolveInitialResume } from './initial-resume';
import { PromptSender } from './prompt-sender';
import { ReplyFailure } from './read-reply';
import { abortPendingCalls, addConsents, addErrorPart, type Consent } from './reply-changes';
import { ReplyReader, toError } from './reply-reader';
import { readQueueChange, type DataEvent } from './stream-signals';
import { describeTurn } from './turn-flags';
import { isRecoverableStreamTransportError } from '../errors/transport-error';
import { hasPendingGate } from '../gates/pinned-parts';
import { ChatHistory, type OlderMessages } from '../history/chat-history';
import { prependMessages } from '../history/message-page';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { isMessageRefusal } from '../queue/deliver';
import { addPendingSteers } from '../queue/pending-steer';
import { SendQueue } from '../queue/send-queue';
import { isEmptyTurn, submitChatTurn, type ChatTurnInput, type TurnOutcome } from '../queue/submit-chat-turn';
import { type Arrival, TurnLine } from '../queue/turn-line';
import { ReplySearch } from '../resume/reply-search';
import { ReplyWatch } from '../resume/reply-watch';
import type { ChatEndpoints } from '../transport/chat-endpoints';
import { inertChatPlatform } from '../transport/chat-platform';
import { hearFrom } from '../transport/dead-connection';
import { HostPlatform } from '../transport/host-platform';

const THROTTLE_MS = 50;

const ignore = () => {};

/** One chat of this device: its messages, the reply that it reads or looks for, and what waits for its turn. */
export class ChatThread {
  readonly chatId: string;
  readonly chat: ChatStore;
  readonly history: ChatHistory;
  readonly reader: ReplyReader;
  readonly watch: ReplyWatch;
  readonly queue: SendQueue;
  readonly sender: PromptSender;
  readonly platform: HostPlatform;
  private readonly search: ReplySearch;
  private readonly line = new TurnLine();
  private isOpen = false;
  /** The connection of the newest reply broke, and the search for that reply has not ended yet. */
  private hasBroken = false;
  /** The message whose reply the user has stopped. */
  private stoppedPrompt?: string;
  /** What the user has answered so far: the server learns of it once no answer is missing and the reply has been read. */
  private consents: Consent[] = [];

  constructor(
    cache: QueryClient,
    public options: ChatThreadOptions,
  ) {
    const { throttleMs = THROTTLE_MS, sharedChat: isShared = false } = options;
    const { chatId } = options.endpoints;
    // The host may give new endpoints on every render. Each request uses the latest ones.
    const endpoints = new Proxy({} as ChatEndpoints, {
      get: (_, member) => Reflect.get(this.options.endpoints, member),
    });
    const platform = new HostPlatform(options.platform ?? inertChatPlatform);
    const isOpen = () => this.isOpen;
    const chat = new ChatStore(throttleMs);
    const history = new ChatHistory(cache, {
      chatId,
      endpoints,
      setMessages: (change) => reader.takeOver(change),
      onFirstPage: (messages) => {
        chat.setMessages((held) => prependMessages(held, messages));
        const { shouldResume, recoveringMessageId } = resolveInitialResume(chat.now.messages.at(-1));
        if (!shouldResume || chat.isStreaming) return;
        // On a slow line it takes a while until the server has told how the reply stands.
        chat.set({ generationActivityState: 'active', activeMessageId: recoveringMessageId, isSearching: true });
      },
      queryKey: options.messagesQueryKey,
      pageSize: options.pageSize,
      historyCacheMs: options.historyCacheMs,
      unwritten: options.unwritten,
    });
    const reader = new ReplyReader({
      chat,
      history,
      endpoints,
      onBegin: () => {
        this.hasBroken = false;
        this.stoppedPrompt = undefined;
        this.search.forget();
      },
      onData: (event) => this.hear(event),
      complete: (messages) => addConsents(messages, this.consents),
      onEnd: (message, error) => this.conclude(message, error),
    });
    const search = new ReplySearch({
      chat,
      history,
      endpoints,
      reader,
      onStatus: (status) => this.followStatus(status),
      onCompleted: (messageId) => this.options.onReplyCompleted?.(messageId),
      onSettled: (reason, lastReplyId) => {
        this.sender.mendLoss(reason, lastReplyId);
        if (history.isCurrent) this.returnUnread();
        if (this.consents.length) this.goOn().catch(ignore);
        const isLost = this.isLost(lastReplyId);
        this.hasBroken = false;
        if (isLost) this.options.onSearchEnd?.();
      },
    });
    const watch = new ReplyWatch({ chat, history, search, reader, platform, isShared });
    const queue = new SendQueue({
      chat,
      history,
      endpoints,
      platform,
      line: this.line,
      onTurnBegun: (saying) => this.sender.adopt(saying),
    });
    this.sender = new PromptSender({
      chat,
      history,
      reader,
      queue,
      watch,
      line: this.line,
      platform,
      isOpen,
      getOptions: () => this.options,
    });
    this.chatId = chatId;
    this.chat = chat;
    this.history = history;
    this.reader = reader;
    this.search = search;
    this.platform = platform;
    this.watch = watch;
    this.queue = queue;
  }

  /** Takes over the options of the host's last render. */
  update(options: ChatThreadOptions): void {
    this.options = options;
    this.platform.switchTo(options.platform ?? inertChatPlatform);
  }

  open(): () => void {
    this.isOpen = true;
    const close = this.options.unwritten ? ignore : this.keepUp();
    return () => {
      this.isOpen = false;
      close();
    };
  }

  /** Delivers what the user said, as things stand at this moment. */
  submitTurn = async (given: ChatTurnInput): Promise<TurnOutcome> => {
    // An empty message never reaches the server, and the next one would wait for it in vain.
    if (isEmptyTurn(given)) return 'empty';
    return this.line.join(given, (turn, former) =>
      turn.revise ? this.submitRest(turn, turn.revise, former) : this.submit(turn, former),
    );
  };

  stop = async ({ server = true }: { server?: boolean } = {}): Promise<boolean> => {
    const { chat, history, options, reader, search } = this;
    const { steered } = this.queue;
    this.queue.stopped = steered;
    chat.setMessages(abortPendingCalls);
    this.consents = [];
    this.line.stop();
    const message = reader.drop();
    this.hasBroken = false;
    this.stoppedPrompt = this.lastPrompt;
    search.forget();
    chat.set({
      status: 'ready',
      error: undefined,
      generationActivityState: 'failed',
      activeMessageId: undefined,
      isSearching: false,
      pendingSteers: [],
    });
    if (message) {
      history.note(message.id);
      options.onFinish?.({ message, isAbort: true, isDisconnect: false, isError: false });
    }
    if (!server) return true;
    const stopping = options.endpoints.stop().then(
      () => true,
      () => false,
    );
    await search.during(stopping);
    if (!(await stopping)) {
      this.watch.startProbe('manual');
      return false;
    }
    history.note();
    const [page] = await Promise.all([
      history.refreshMessages().catch(ignore),
      this.queue.refreshState(),
      this.queue.hearOf(steered),
    ]);
    if (page) this.returnUnread(steered);
    return true;
  };

  /** Answers a tool that may only run with the user's consent, and goes on when that was the last one to wait. */
  addToolApprovalResponse = async (answer: Consent): Promise<void> => {
    const { chat } = this;
    const messages = addConsents(chat.now.messages, [answer]);
    if (messages !== chat.now.messages) this.consents.push(answer);
    chat.setMessages(messages);
    await this.goOn();
  };

  submitToolOutput = async (payload: IUpdateToolOutputRo): Promise<void> => {
    await this.options.endpoints.submitToolOutput(payload);
    this.history.note();
    if (!this.chat.isStreaming) this.watch.startProbe('manual');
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
    this.sender.forget();
    this.history.noteGone(this.chat.now.messages);
    this.chat.setMessages([]);
    await this.history.refreshMessages();
  };

  loadOlderMessages = async (before = this.history.findOldestId(this.chat.now.messages)): Promise<OlderMessages> =>
    before ? this.history.loadOlderMessages(before) : { messages: [], hasMore: this.history.store.getState().hasMore };

  /** For hosts: what they add themselves stays, whatever the server lists. */
  setMessages: ChatStore['setMessages'] = (change) => {
    const { chat } = this;
    const held = new Set(chat.now.messages.map(({ id }) => id));
    chat.setMessages(change);
    chat.setMessages((now) => now.map((message) => (held.has(message.id) ? message : { ...message, origin: 'host' })));
  };

  clearError = (): void => {
    if (this.chat.now.status === 'error') this.chat.set({ status: 'ready', error: undefined });
  };

  private get lastPrompt(): string | undefined {
    return this.chat.now.messages.findLast(({ role }) => role === 'user')?.id;
  }

  /** Whether the last reply has failed, or its connection broke. `lastReplyId` is the reply that the server speaks of. */
  private isLost(lastReplyId?: string): boolean {
    const { messages, paused, generationActivityState } = this.chat.now;
    // The server may still name the reply before the last message.
    const isFormer = messages.slice(0, -1).some(({ id }) => id === lastReplyId);
    if (generationActivityState !== 'failed' || isFormer) return this.hasBroken;
    // It may call a stopped reply a failed one. After a new start, only the pause of the queue tells.
    return !paused && (!this.stoppedPrompt || this.stoppedPrompt !== this.lastPrompt);
  }

  private isBusy(former?: Arrival): boolean {
    return former !== undefined || describeTurn(this.chat.now).isTurnBusy;
  }

  private async submit(turn: ChatTurnInput, former?: Arrival): Promise<TurnOutcome> {
    const { chat, history, queue, watch } = this;
    const { queuedMessages: items } = history.store.getState();
    const enqueue: typeof queue.enqueue = (message, how) => queue.enqueue(message, { ...how, former });
    const outcome = await submitChatTurn(
      {
        isTurnBusy: this.isBusy(former),
        pendingGate: hasPendingGate(chat.now.messages.at(-1)),
        queue: { items, paused: chat.now.paused, enqueue, syncFromStatus: queue.syncFromStatus },
        sendMessage: this.sender.send,
        probeAndResume: watch.probe,
      },
      turn,
    );
    // The reply that took the message may have been stopped before this was known here.
    if (queue.steered.length) watch.startProbe('idle');
    return outcome;
  }

  /** Says what the server lacks of a text. The text stands where it will be said until the server has told that. */
  private async submitRest(
    turn: ChatTurnInput,
    revise: NonNullable<ChatTurnInput['revise']>,
    former?: Arrival,
  ): Promise<TurnOutcome> {
    const { history, sender, line, options } = this;
    const { stopping } = line;
    // What is said in the end may have another id.
    const message = { id: generateId(), role: 'user' as const, parts: turn.parts };
    const hide = this.isBusy(former) ? history.placeQueued(message).undo : sender.show(message);
    try {
      if (former && !(await former)) return 'queue-rejected';
      await hearFrom(history.refreshMessages());
    } catch (error) {
      // Whoever may not read the chat learns why from the answer to the text.
      if (!isMessageRefusal(error)) {
        if (!stopping.aborted) turn.onRefused?.(describeError(toError(error), options));
        return 'refused';
      }
    } finally {
      hide();
    }
    if (stopping.aborted) return 'stale';
    const rest = revise(history.lists);
    if (rest) return this.submit({ ...turn, ...rest }, former);
    turn.onAccepted?.();
    turn.onSent?.();
    return 'sent';
  }

  /** What was put into a reply that was stopped, and not read by then, goes back to the user. */
  private returnUnread(steered?: SendQueue['steered']): void {
    for (const steer of this.queue.takeUnread(steered)) {
      // Another device may have stopped the reply, or the answer to "Stop" was lost and the user has gone on since.
      if (this.chat.now.paused || this.queue.stopped.includes(steer)) this.options.onSteerLost?.(steer.text, steer.id);
    }
  }

  private async goOn(): Promise<void> {
    const { messages } = this.chat.now;
    if (this.reader.isReading || !lastAssistantMessageIsCompleteWithApprovalResponses({ messages })) return;
    this.consents = [];
    await this.sender.goOn(messages.at(-1)!);
  }

  private keepUp(): () => void {
    const { history, watch } = this;
    const reading = history.refreshMessages().catch(ignore);
    const closings = [history.open(), watch.open()];
    // The probe compares the server's status with the messages here, so the newest page has to come first.
    void reading.then(() => watch.startProbe('mount'));
    return () => closings.forEach((close) => close());
  }

  private hear(event: DataEvent): void {
    const { chat, queue, watch, options } = this;
    watch.hear();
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
    const end = { message, isAbort: false, isDisconnect: false, isError: false };
    // A connection that breaks behind the end of the reply takes nothing away.
    if (isFinalizedGenerationMessage(message)) {
      chat.set({ status: 'ready', generationActivityState: 'completed', pendingSteers: [] });
      options.onLiveReply?.(message.id, getLastTextContent(message.parts));
      watch.resetAttempts();
      watch.startProbe('finish');
    } else if (error instanceof ReplyFailure && !isRecoverableStreamTransportError(error)) {
      end.isError = true;
      this.fail(error);
    } else {
      // The server ends every reply with its final state: a stream that just ends was cut off.
      end.isDisconnect = true;
      chat.set({ status: error ? 'error' : 'ready', error, isSearching: true });
      this.hasBroken = true;
      options.onTransportBreak?.();
      watch.noteBreak(error ? 'transport-error' : 'disconnect');
    }
    options.onFinish?.(end);
  }

  /** The server has ended the reply with an error, which shows in its place. */
  private fail(error: Error): void {
    const { chat, options, watch } = this;
    const info = describeError(error, options);
    if (info) chat.setMessages((held) => addErrorPart(held, info));
    chat.set({ status: 'error', error, generationActivityState: 'failed', pendingSteers: [] });
    if (info && isCreditError(info)) options.onCreditRejected?.(info, info.httpStatus !== undefined);
    watch.startProbe('finish');
  }

  private followStatus(status: IChatGenerationStatus): void {
    this.queue.syncFromStatus(status);
    this.options.onGenerationStatus?.(status);
  }
}
