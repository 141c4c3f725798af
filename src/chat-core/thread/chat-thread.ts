import { generateId, type ChatTransport } from 'ai';
import { createStore } from 'zustand/vanilla';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import { getLastTextContent } from '@/api/chat/last-text-content';
import { readQueueAck, type QueueAck } from '@/api/chat/queue-ack';
import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';

import { ChatClient, type ReplyEnd, type ResumePoint } from './chat-client';
import { prependMessages } from '../history/message-page';
import type { ChatPagination } from '../history/use-chat-pagination';
import { isBusyStatus } from '../live-reply';
import type { ChatThreadOptions } from './chat-thread-options';
import { isUnfinishedReply, resolveInitialResume } from './initial-resume';
import { abortPendingCalls, addErrorPart } from './reply-changes';
import { buildStreamProgressSignature } from './stream-progress';
import { readQueueChange, readStreamBinding, type DataEvent } from './stream-signals';
import type { ChatErrorInfo } from '../errors/chat-error-info';
import { CREDIT_ERROR_CODES } from '../errors/classify-chat-error';
import { parseStructuredError } from '../errors/structured-error';
import { isRecoverableStreamTransportError } from '../errors/transport-error';
import type { ChatUIMessage } from '../messages/chat-message';
import type { StreamBinding } from '../messages/data-parts';
import {
  hasCompleteFinalizedMetadata,
  isFinalizedGenerationMessage,
  needsVisibleRecovery,
} from '../messages/generation-state';
import { metadataOf } from '../messages/metadata';
import { addPendingSteers, type PendingSteer } from '../queue/pending-steer';
import type { SendMessage, SendResult } from '../queue/submit-chat-turn';
import type { ChatQueue } from '../queue/use-chat-queue';
import type { ProbeReason } from '../resume/probe-reason';
import type { ChatResume } from '../resume/use-chat-resume-controller';

const THROTTLE_MS = 50;
const INITIAL_PROBE_DELAY_MS = 100;
const SECOND_LOOK_DELAY_MS = 5000;

/** What the other parts of the thread lend to this one, as of the last render. */
export interface ThreadParts {
  options: ChatThreadOptions;
  transport: ChatTransport<ChatUIMessage>;
  history: ChatPagination;
  queue: ChatQueue;
  resume: ChatResume;
}

/** A message on its way, and what the callbacks that run meanwhile learn of it. */
interface Sending extends Pick<SendResult, 'queued' | 'activeRunBusy' | 'creditRejected'> {
  id: string;
  onAccepted?: () => void;
  isAccepted?: boolean;
}

const ignore = () => {};

/** One chat on screen: turns what happens to its reply into messages, and tells the other parts. */
export class ChatThread {
  readonly client: ChatClient;
  readonly steers = createStore<{ pending: PendingSteer[] }>(() => ({ pending: [] }));
  lastStreamActivityAt = Date.now();
  binding?: StreamBinding;
  private parts!: ThreadParts;
  /** The host shows another chat by now: nothing that comes late may touch that one. */
  private hasLeft = false;
  private sending?: Sending;
  private readonly finishedLive = new Set<string>();
  private newestStored: ChatUIMessage[] = [];
  /** The newest page could not be read when there was a reason to. */
  private hasMissedPage = false;
  private isSeeded = false;
  private laterProbe?: ReturnType<typeof setTimeout>;
  private progress?: string;

  constructor(
    readonly chatId: string,
    throttleMs = THROTTLE_MS,
  ) {
    this.client = new ChatClient(chatId, throttleMs, {
      getTransport: () => this.parts.transport,
      findResumePoint: () => this.findResumePoint(),
      onAccepted: () => this.handleAccepted(),
      onData: (event) => this.handleData(event),
      onError: (error) => this.handleError(error),
      onFinish: (end) => this.handleFinish(end),
    });
  }

  update(parts: ThreadParts): void {
    if (parts.history.messages !== this.parts?.history.messages) this.newestStored = parts.history.messages;
    this.parts = parts;
  }

  /** The host went on to another chat. */
  leave(): void {
    this.hasLeft = true;
    this.close();
  }

  close(): void {
    clearTimeout(this.laterProbe);
  }

  tryProbe(reason: ProbeReason): void {
    this.parts.resume.probeAndResume(reason).catch(ignore);
  }

  private probeLater(reason: ProbeReason, delayMs: number): void {
    clearTimeout(this.laterProbe);
    this.laterProbe = setTimeout(() => this.tryProbe(reason), delayMs);
  }

  async refresh(canJoin = false): Promise<ChatUIMessage[] | undefined> {
    const fresh = await this.parts.history.refreshMessages(canJoin).catch((error) => {
      this.hasMissedPage = true;
      throw error;
    });
    this.hasMissedPage = false;
    if (fresh) this.newestStored = fresh;
    return fresh;
  }

  /** Shows the stored messages, once; what was sent before they came stays behind them. */
  seed({ messages, queuedMessages, isFromCache }: ChatPagination): void {
    if (this.isSeeded || !(messages.length || queuedMessages.length)) return;
    this.isSeeded = true;
    // Since the page was read, the chat may have gone on elsewhere or here.
    const isOutdated = isFromCache || this.client.messages.length > 0;
    const last = messages.at(-1);
    const isKnown = this.client.messages.some(({ id }) => id === last?.id);
    this.client.setMessages((held) => prependMessages(held, messages));
    if (isOutdated) this.refresh(true).catch(ignore);
    // The first turn of a chat began here, and so its reply is looked after.
    if (isKnown) return;

    const { shouldResume, recoveringMessageId } = resolveInitialResume(last);
    if (!shouldResume && !queuedMessages.length) return;
    if (last?.role !== 'assistant' || recoveringMessageId) this.parts.resume.markRecovering(recoveringMessageId);
    this.probeLater('initial-db-sync', INITIAL_PROBE_DELAY_MS);
  }

  /** Notes when the reply last grew: the silence watchdog goes by that. */
  followProgress(isStreaming: boolean, messages: ChatUIMessage[]): void {
    const progress = isStreaming ? buildStreamProgressSignature(messages) : undefined;
    if (progress !== undefined && progress !== this.progress) this.lastStreamActivityAt = Date.now();
    this.progress = progress;
  }

  /** The reading stopped although the reply did not end. */
  async examineBreak(messageId: string): Promise<void> {
    const { state } = await this.parts.resume.probeAndResume('local-break');
    if (state === 'active' || state === 'completed') return;
    await this.refresh();
    this.client.setMessages((held) => {
      const last = held.at(-1);
      const isLeftover = last?.id === messageId && isUnfinishedReply(last) && !last.parts.length;
      return isLeftover ? held.slice(0, -1) : held;
    });
  }

  /** Also false while the messages around it may be missing, so that the next probe loads them. */
  hasFinalizedMessage(messageId?: string): boolean {
    if (this.hasMissedPage) return false;
    return this.shownMessages.some((message) => message.id === messageId && hasCompleteFinalizedMetadata(message));
  }

  shouldShowRecoveringUi(messageId?: string): boolean {
    if (isBusyStatus(this.client.status)) return false;
    const messages = this.shownMessages;
    const message = messageId ? messages.find(({ id }) => id === messageId) : messages.at(-1);
    return message !== undefined && needsVisibleRecovery(message);
  }

  reportCompleted(messageId?: string): void | Promise<void> {
    if (messageId && this.finishedLive.has(messageId)) return undefined;
    return this.parts.options.onReplyCompleted?.(messageId);
  }

  followStatus(status: IChatGenerationStatus): void {
    this.parts.queue.syncFromStatus(status);
    this.parts.options.onGenerationStatus?.(status);
  }

  forgetBinding(streamInstanceId?: string): void {
    if (!streamInstanceId || this.binding?.streamInstanceId === streamInstanceId) this.binding = undefined;
  }

  clearSteers(): void {
    if (this.steers.getState().pending.length) this.steers.setState({ pending: [] });
  }

  sendMessage: SendMessage = async ({ id = generateId(), parts }, { body } = {}, { onAccepted } = {}) => {
    this.parts.options.onSendGesture?.();
    const sending: Sending = { id, onAccepted };
    this.sending = sending;
    this.binding = undefined;
    try {
      await this.client.sendMessage({ id, parts }, body);
    } finally {
      if (this.sending === sending) this.sending = undefined;
    }
    return this.concludeSend(sending);
  };

  /** Asks for the last reply again, unless more was said meanwhile, here or elsewhere. */
  regenerate = async (): Promise<void> => {
    const findPrompt = () => this.client.messages.findLast(({ role }) => role === 'user')?.id;
    const prompt = findPrompt();
    await this.refresh().catch(ignore);
    if (prompt && prompt === findPrompt()) await this.client.regenerate();
  };

  stop = async ({ server = true }: { server?: boolean } = {}): Promise<boolean> => {
    const { options, queue, resume } = this.parts;
    this.client.setMessages(abortPendingCalls);
    resume.markTerminalError();
    await this.client.stop();
    if (!server) return true;
    try {
      await options.endpoints.stop();
    } catch {
      resume.probeAndResume('manual').catch(() => this.probeLater('manual', SECOND_LOOK_DELAY_MS));
      return false;
    }
    await Promise.all([queue.refreshState(), this.refresh().catch(ignore)]);
    return true;
  };

  submitToolOutput = async (payload: IUpdateToolOutputRo): Promise<void> => {
    await this.parts.options.endpoints.submitToolOutput(payload);
    if (!isBusyStatus(this.client.status)) this.tryProbe('manual');
  };

  submitFeedback = async (
    messageId: string,
    type: NonNullable<ChatUIMessage['feedback']>['type'],
    comment?: string,
  ): Promise<boolean> => {
    const before = this.client.messages.find(({ id }) => id === messageId)?.feedback ?? null;
    const show = (feedback: ChatUIMessage['feedback']) =>
      this.changeMessage(messageId, (message) => ({ ...message, feedback }));
    show(type ? { type } : null);
    try {
      await this.parts.options.endpoints.feedback(messageId, type, comment);
      return true;
    } catch {
      show(before);
      return false;
    }
  };

  clearMessages = async (): Promise<void> => {
    await this.parts.options.endpoints.clearMessages();
    this.client.setMessages([]);
    await this.parts.history.refreshMessages();
  };

  private get shownMessages(): ChatUIMessage[] {
    return this.client.messages.length ? this.client.messages : this.newestStored;
  }

  /** The stored copy knows exactly which events it holds, so the reply goes on in that one. */
  private findResumePoint(): ResumePoint | undefined {
    const message = this.newestStored.at(-1);
    const afterSeq = message && metadataOf(message).generation?.resumeAfterSeq;
    if (!isUnfinishedReply(message) || message.id !== this.client.messages.at(-1)?.id) return undefined;
    return typeof afterSeq === 'number' && afterSeq > 0 ? { message, afterSeq } : undefined;
  }

  private handleAccepted(sending = this.sending): void {
    if (sending && !sending.isAccepted) {
      sending.isAccepted = true;
      const createdAt = new Date().toISOString();
      this.changeMessage(sending.id, (message) => ({ ...message, createdAt }));
      sending.onAccepted?.();
    }
    this.parts.options.onSendAccepted?.();
  }

  private handleData(event: DataEvent): void {
    this.lastStreamActivityAt = Date.now();
    const queued = readQueueAck(event);
    if (queued) {
      if (this.sending) this.sending.queued = queued;
      return;
    }
    if (this.hasLeft) return;
    this.binding = readStreamBinding(event) ?? this.binding;
    const change = readQueueChange(event);
    if (change) {
      this.parts.queue.syncFromStatus({ queue: change });
      this.steers.setState(({ pending }) => ({
        pending: addPendingSteers(pending, this.client.messages, change.steering),
      }));
    }
    this.parts.options.onData?.(event);
  }

  private handleFinish(end: ReplyEnd): void {
    if (this.sending?.queued) return;
    if (!this.hasLeft) this.settleReply(end);
    this.parts.options.onFinish?.(end);
  }

  private settleReply({ message, isAbort, isDisconnect, isError }: ReplyEnd): void {
    const { resume, options } = this.parts;
    if (isError && !isDisconnect) this.refresh().catch(ignore);
    if (isError || isAbort) return;
    // The server ends every reply with its final state: a stream that just ends was cut off.
    if (!isFinalizedGenerationMessage(message)) {
      resume.markDisconnected();
      return;
    }
    resume.markGenerationFinished(message.id);
    this.tryProbe('finish');
    // Another device may have had its say before this turn.
    this.refresh().catch(ignore);
    this.finishedLive.add(message.id);
    options.onLiveReply?.(message.id, getLastTextContent(message.parts));
  }

  private handleError(error: Error): void {
    if (this.hasLeft) return;
    const { options, resume } = this.parts;
    if (isRecoverableStreamTransportError(error)) {
      options.onTransportBreak?.();
      resume.markRecoverableStreamError();
      return;
    }
    const info = options.mapError(error);
    if (!info) return;
    if (info.activeRunBusy) {
      if (this.sending) this.sending.activeRunBusy = info;
      return;
    }
    const status = parseStructuredError(error.message)?.status;
    const httpStatus = typeof status === 'number' ? status : info.httpStatus;
    // A refused message goes back to the user: there is nothing here to try again.
    const isRefusal = this.sending && !this.sending.isAccepted;
    const errorInfo: ChatErrorInfo = {
      ...info,
      ...(httpStatus !== undefined && { httpStatus }),
      ...(isRefusal && { retryable: false }),
    };
    if (info.code && CREDIT_ERROR_CODES.has(info.code) && this.handleCreditError(errorInfo)) return;

    const { messages, messageId } = addErrorPart(this.client.messages, errorInfo);
    this.client.setMessages(messages);
    resume.markTerminalError(messageId);
  }

  /** True when the error needs no place in the thread: the message was refused before any reply began. */
  private handleCreditError(info: ChatErrorInfo): boolean {
    const { options, resume } = this.parts;
    if (info.httpStatus === undefined) {
      options.onCreditRejected?.(info, false);
      return false;
    }
    if (this.sending) {
      this.sending.creditRejected = info;
      options.onCreditRejected?.(info, true);
      resume.markTerminalError();
    }
    return true;
  }

  /** Tells what became of a message. One that the server did not take goes back to the user. */
  private async concludeSend(sending: Sending): Promise<SendResult> {
    const { id, isAccepted, queued, activeRunBusy, creditRejected } = sending;
    const hasReason = queued || activeRunBusy || creditRejected;
    if (isAccepted && !hasReason) return {};
    if (this.hasLeft) return { staleSend: true };
    if (queued) return this.moveToQueue(queued);
    // Perhaps the message got through, and only the answer was lost.
    if (!hasReason && (await this.parts.history.hasArrived(id).catch(ignore))) {
      this.handleAccepted(sending);
      return {};
    }
    this.removeMessage(id);
    if (hasReason) {
      this.client.clearError();
      return activeRunBusy ? { activeRunBusy } : { creditRejected };
    }
    // It may still reach the server.
    this.probeLater('manual', SECOND_LOOK_DELAY_MS);
    return { refused: true };
  }

  private changeMessage(messageId: string, change: (message: ChatUIMessage) => ChatUIMessage): void {
    this.client.setMessages((held) => held.map((message) => (message.id === messageId ? change(message) : message)));
  }

  private removeMessage(messageId: string): void {
    this.client.setMessages((held) => held.filter(({ id }) => id !== messageId));
  }

  private moveToQueue(queued: QueueAck): SendResult {
    this.removeMessage(queued.messageId);
    this.parts.queue.syncFromAck(queued);
    this.refresh().catch(ignore);
    this.tryProbe('queue-drain');
    return { queued };
  }
}
