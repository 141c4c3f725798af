import type { QueryClient } from '@tanstack/react-query';
import { createStore } from 'zustand/vanilla';

import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';
import type { ChatErrorInfo } from '@/chat-core/errors/chat-error-info';
import { classifyChatError } from '@/chat-core/errors/classify-chat-error';
import { basenameOf, mimeTypeOf } from '@/chat-core/files/file-name';
import type { PresentedFile } from '@/chat-core/files/presented-file';
import { buildAskAnswers, type AskAnswer } from '@/chat-core/gates/ask-answer';
import type { PendingGate } from '@/chat-core/gates/pending-gate';
import type { MessageFeedback } from '@/chat-core/messages/assistant-meta';
import { isRecord } from '@/chat-core/messages/json';
import { buildContextPart } from '@/chat-core/messages/outgoing-parts';
import { queueRejectionMessage } from '@/chat-core/queue/refusal-text';
import type { ChatThreadResult } from '@/chat-core/thread/use-chat-thread';
import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import type { ModelChoice } from '@/composer/model/use-model-choice';
import { presentPendingFile } from '@/content/files/file-preview-store';
import { openInAppBrowser } from '@/device/in-app-browser';
import { resolveDeviceTimeZone } from '@/shell/device-time-zone';
import { explainError, explainNamedError } from '@/shell/explain-error';
import { i18n } from '@/shell/i18n/i18n';
import { useNetworkStore } from '@/shell/network/network-store';
import { queryKeys } from '@/shell/queries/query-keys';
import { useSessionStore } from '@/shell/session/session-store';
import { track } from '@/shell/telemetry/track';

import { placeOf } from './chat-place';
import { mapChatError } from './map-chat-error';
import { findPendingGates } from './pending-gates';
import { retryReply } from './retry-reply';
import type { SendOutcome } from './session-state';

type SandboxFile = Pick<PresentedFile, 'outputPath' | 'name' | 'mimeType'> & Partial<Pick<PresentedFile, 'origin'>>;

interface SessionParts {
  thread: ChatThreadResult;
  model: ModelChoice;
}

/** What an error is about. It goes when the same is tried again, and with its cause. */
export type ErrorSubject = 'message' | 'queue' | 'reply' | 'stop' | 'answer' | 'feedback' | 'history' | 'file';

interface SessionState {
  /** What the user last tried in vain. */
  error?: ChatErrorInfo & { subject: ErrorSubject };
  /** The answer to a question is on its way. */
  answering: boolean;
  /** The requests of the agent whose answers have got through. */
  answeredCalls: string[];
}

interface SendOptions {
  /** Of a message that may have been said before. */
  id?: string;
  /** The server has the message. */
  onAccepted?: () => void;
  /** Tells why the server does not take the message, in place of the chat. */
  onRefused?: (reason: ChatErrorInfo) => void;
}

const { t } = i18n;
const ignore = () => {};

/** What the user does in one chat. Every action keeps its identity, so that no row of the chat draws anew for it. */
export class SessionActions {
  readonly store = createStore<SessionState>(() => ({ answering: false, answeredCalls: [] }));
  private parts!: SessionParts;
  /** The connection of a reply broke, and it is not known yet whether the reply comes back. */
  private hasBroken = false;
  /** Queued messages whose removal is under way. */
  private readonly leaving = new Set<string>();

  constructor(
    private readonly endpoints: ChatEndpoints,
    private readonly cache: QueryClient,
  ) {}

  update(parts: SessionParts): void {
    this.parts = parts;
  }

  /** Settles only when the whole reply has been read. */
  send = async (text: string, { id, onAccepted, onRefused }: SendOptions = {}): Promise<SendOutcome> => {
    const { thread, model } = this.parts;
    const selection = model.menu.explicitSelection;
    this.clearErrors();
    const user = useSessionStore.getState().user;
    const context = buildContextPart({ baseId: this.endpoints.baseId, user, timeZone: resolveDeviceTimeZone() });
    const result = await thread.submitTurn({
      id,
      parts: [context, { type: 'text', text }],
      body: { model: selection, effort: model.effort },
      onAccepted,
      onQueueRejected: this.explainRejection,
      onRefused: (reason) => {
        if (!reason) useNetworkStore.getState().showSendNotice(t('network.sendUnavailable'));
        else if (onRefused) onRefused({ ...reason, retryable: false });
        else this.showError('message', reason.title, reason.description);
      },
    });
    const outcome = result === 'sent' || result === 'queued' ? result : 'rejected';
    track('chat_message_sent', { outcome, model: selection ?? 'default' });
    return outcome;
  };

  /** The chat is in view again. Meanwhile more may have been said in it, beside its own screen or on another device. */
  catchUp = (): void => void this.parts.thread.probeAndResume('focus').catch(ignore);

  stop = async (): Promise<void> => {
    const { baseId, chatId } = this.endpoints;
    this.dropError('stop');
    if (await this.parts.thread.stop()) {
      await this.cache.invalidateQueries({ queryKey: queryKeys.chatLiveStatus(baseId, chatId) });
    } else {
      this.showError('stop', t('chat.error.stopFailed'), t('chat.error.stopFailedHint'));
    }
  };

  retry = async (): Promise<void> => {
    const { thread } = this.parts;
    this.hasBroken = false;
    this.clearErrors();
    try {
      const status = await this.endpoints.probeStatus();
      thread.queue.syncFromStatus(status);
      retryReply(thread, status).catch(this.explainFailure);
    } catch (error) {
      this.showError('reply', t('chat.error.connection'), explainError(error), true);
    }
  };

  removeQueued = async (id: string): Promise<boolean> => {
    // On a slow line the user may press again: the server would know of no such message any more.
    if (this.leaving.has(id)) return false;
    this.leaving.add(id);
    this.dropError('queue');
    const isRemoved = await this.parts.thread.queue.remove(id);
    this.leaving.delete(id);
    if (!isRemoved) this.showError('queue', t('chat.queue.removeFailed'));
    return isRemoved;
  };

  steerQueued = async (id: string): Promise<boolean> => {
    this.dropError('queue');
    try {
      return await this.parts.thread.queue.steer(id);
    } catch (error) {
      this.showError('queue', t('chat.queue.steerFailed'), explainError(error));
      return false;
    }
  };

  resumeQueue = async (): Promise<void> => {
    const { queue, probeAndResume, refreshMessages } = this.parts.thread;
    try {
      await queue.resume();
      await Promise.all([probeAndResume('queue-drain').catch(ignore), refreshMessages()]);
    } catch {
      // The queue still shows that it is paused.
    }
  };

  answer = async (answers: AskAnswer[]): Promise<void> => {
    const { thread } = this.parts;
    const { pendingQuestion } = findPendingGates(thread.messages.at(-1), placeOf(this.endpoints));
    if (!pendingQuestion) return;
    const { toolCallId, gateId, questions } = pendingQuestion;
    this.store.setState({ answering: true, error: undefined });
    try {
      await this.answerCall({ toolCallId, gateId, updatedInput: buildAskAnswers(questions, answers) });
    } catch (error) {
      this.showError('answer', t('chat.error.title'), explainNamedError(error));
    } finally {
      this.store.setState({ answering: false });
    }
  };

  /** Rejects when the answer does not get through: the card that gives it says so. */
  resolveGate = async ({ toolCallId, gateId }: PendingGate<unknown>, answers: object): Promise<void> =>
    this.answerCall({ toolCallId, gateId, updatedInput: { questions: [], answers } });

  feedback = async (messageId: string, type: MessageFeedback, comment?: string): Promise<boolean> => {
    this.dropError('feedback');
    const isSaved = await this.parts.thread.submitFeedback(messageId, type, comment);
    if (!isSaved) this.showError('feedback', t('chat.meta.saveFailed'));
    return isSaved;
  };

  loadOlder = async (): Promise<void> => {
    this.dropError('history');
    try {
      await this.parts.thread.loadOlderMessages();
    } catch (error) {
      this.showError('history', t('chat.error.loadFailed'), explainNamedError(error));
    }
  };

  openFile = async (
    { outputPath, name, mimeType, origin }: SandboxFile,
    mode: 'preview' | 'download',
  ): Promise<void> => {
    this.dropError('file');
    const preview = mode === 'preview' ? presentPendingFile(name, mimeType) : undefined;
    try {
      const url = await this.parts.thread.files.contentUrl(outputPath, preview !== undefined);
      // The agent writes its files anew, but for the images that the server makes.
      if (preview) preview.resolve(url, origin !== 'generate_image');
      else await openInAppBrowser(url);
    } catch (error) {
      preview?.fail();
      this.showError('file', t('chat.files.openFailed'), explainError(error));
    }
  };

  openSandboxPath = async (path: string): Promise<void> =>
    this.openFile({ outputPath: path, name: basenameOf(path), mimeType: mimeTypeOf(path) }, 'preview');

  retryNow = (): void => this.parts.thread.retryState.retryNow();

  noteBreak = (): void => {
    this.hasBroken = true;
  };

  /** The reply is back. */
  forgetBreak(): void {
    this.hasBroken = false;
  }

  /** Nothing looks for the reply any more: what is here now is all there is. */
  settleBreak({ hasFailed, isUnanswered }: { hasFailed: boolean; isUnanswered: boolean }): void {
    if (!this.hasBroken) return;
    const { thread } = this.parts;
    this.hasBroken = false;
    thread.clearError();
    if (hasFailed) thread.refreshMessages().catch(ignore);
    else if (isUnanswered) this.showError('reply', t('chat.error.connection'), t('chat.error.replyLost'), true);
  }

  dropError(subject: ErrorSubject): void {
    if (this.store.getState().error?.subject === subject) this.store.setState({ error: undefined });
  }

  private async answerCall(answer: IUpdateToolOutputRo): Promise<void> {
    await this.parts.thread.submitToolOutput(answer);
    this.store.setState(({ answeredCalls }) => ({ answeredCalls: [...answeredCalls, answer.toolCallId] }));
  }

  /** A broken connection has no words: the engine goes on by itself. */
  private explainFailure = (error: Error): void => {
    const info = mapChatError(error, t);
    if (info) this.showError('message', info.title, info.description);
  };

  private explainRejection = (error: unknown): void => {
    const refusal = (error as { response?: { data?: unknown } } | undefined)?.response?.data;
    const { kind } = classifyChatError(isRecord(refusal) ? { message: JSON.stringify(refusal) } : (error as Error));
    if (kind === 'credit') {
      useNetworkStore.getState().showSendNotice(t('chat.errorCodes.creditLimitExceeded'), 'credit');
      return;
    }
    const explain = (key: string) => (key === 'httpErrors.chat.sendQueueLimit' ? t('chat.queue.queueFull') : '');
    this.showError('message', t('chat.queue.rejected'), queueRejectionMessage(error, explainError(error), explain));
  };

  private showError(subject: ErrorSubject, title: string, description = '', retryable = false): void {
    this.store.setState({ error: { subject, title, description, retryable } });
  }

  private clearErrors(): void {
    this.store.setState({ error: undefined });
    useNetworkStore.getState().forgetFailure();
    this.parts.thread.clearError();
  }
}
