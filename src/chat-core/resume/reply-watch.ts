import type { ProbeReason } from './probe-reason';
import type { ProbeResult, ReplySearch } from './reply-search';
import type { ChatError } from '../errors/structured-error';
import { isNetworkError } from '../errors/transport-error';
import type { ChatHistory } from '../history/chat-history';
import { isSendingQueuedMessage } from '../queue/queued-item';
import type { ChatStore } from '../thread/chat-state';
import { isUnfinishedReply } from '../thread/initial-resume';
import { buildStreamProgressSignature } from '../thread/stream-progress';
import type { ChatPlatform } from '../transport/chat-platform';

const CHECK_MS = 5000;
/** After so many checks without anything new, the server is asked whether it still feeds the stream. */
const MAX_SILENT_CHECKS = 6;
const BREAK_DELAY_MS = 1500;
const DRAIN_DELAY_MS = 1500;
/** How often the client looks for a reply that the server is about to begin. */
const MAX_DRAIN_PROBES = 20;
const RETRY_DELAY_MS = 1000;
const MAX_RETRY_DELAY_MS = 30_000;

interface Plan {
  reason: ProbeReason;
  delayMs: number;
}

interface WatchHost {
  chat: ChatStore;
  history: ChatHistory;
  search: ReplySearch;
  platform: ChatPlatform;
  /** Others may start replies in this chat at any time. */
  isShared: boolean;
  reader: { isReading: boolean };
}

/** Decides when to look for the reply next: there is one timer, and what is known of the chat tells what it is for. */
export class ReplyWatch {
  private isOpen = false;
  private timer?: ReturnType<typeof setTimeout>;
  private planned?: string;
  /** The last probe found nothing out, or the stream that it led to did not last. */
  private isFailing = false;
  private lastedBefore = true;
  private silentChecks = 0;
  private progress = '';
  private drainsLeft = 0;
  private waiting = 0;
  /** The unfinished reply that was looked for already. */
  private examined?: string;

  constructor(private readonly host: WatchHost) {}

  open(): () => void {
    const { platform, chat, history } = this.host;
    this.isOpen = true;
    chat.setRetry({ online: platform.isOnline(), visible: platform.isVisible() });
    const unsubscribes = [
      platform.onVisibilityChange((visible) => {
        chat.setRetry({ visible });
        if (visible) this.comeBack('visible');
      }),
      platform.onOnlineChange((online) => {
        chat.setRetry({ online });
        if (online) this.comeBack('online');
      }),
      platform.onFocus(() => this.comeBack('focus')),
      chat.store.subscribe(() => this.plan()),
      history.store.subscribe(() => this.plan()),
    ];
    return () => {
      this.isOpen = false;
      this.host.search.forget();
      unsubscribes.forEach((unsubscribe) => unsubscribe());
      this.plan();
    };
  }

  /** Rejects when nothing could be found out; then the client tries again by itself. */
  probe = async (reason: ProbeReason): Promise<ProbeResult> => {
    if (!this.isOpen) return { state: 'none' };
    try {
      const result = await this.host.search.probe(reason);
      this.isFailing = false;
      if (!this.host.chat.isStreaming) this.resetAttempts();
      return result;
    } catch (error) {
      // Whatever a server answers, the line of the stream is not dead.
      this.isFailing = !this.host.chat.isStreaming || isNetworkError(error as ChatError);
      throw error;
    } finally {
      this.plan();
    }
  };

  /** A probe whose result nobody waits for. */
  startProbe(reason: ProbeReason): void {
    this.probe(reason).catch(() => {});
  }

  /** The user looks at the chat again. Meanwhile more may have been said elsewhere, and the connection may have died unheard. */
  comeBack(reason: ProbeReason): void {
    const { chat, history, search } = this.host;
    this.silentChecks = MAX_SILENT_CHECKS - 1;
    history.doubt();
    // A message that has only just been sent is given its time.
    if (chat.now.status !== 'streaming') return this.startProbe(reason);
    this.progress = buildStreamProgressSignature(chat.now.messages);
    search.checkConnection(() => this.probe('silent-watchdog')).catch(() => {});
  }

  /** The stream broke off. The first time the client looks for the reply at once, after another break it waits before. */
  noteBreak(reason: ProbeReason): void {
    const isFirst = this.lastedBefore;
    this.lastedBefore = false;
    if (isFirst) return this.startProbe(reason);
    this.isFailing = true;
    const { attempt, maxAttempts } = this.host.chat.now.retry;
    this.host.chat.setRetry({ giveUp: attempt >= maxAttempts });
    this.plan();
  }

  /** The stream brought an event that adds nothing to the reply, and so it is not silent. */
  hear(): void {
    this.progress = '';
  }

  /** The last reply needs no more attempts: those for the next one are counted from zero. */
  resetAttempts(): void {
    this.lastedBefore = true;
    this.isFailing = false;
    this.host.chat.setRetry({ attempt: 0, giveUp: false });
  }

  retryNow = (): void => {
    const { chat } = this.host;
    if (chat.now.retry.isRetrying) return;
    chat.setRetry({ attempt: 0, giveUp: false });
    void this.retry('retry');
  };

  private plan(): void {
    const next = this.isOpen && !this.host.search.isProbing ? this.findNext() : undefined;
    const key = next && `${next.reason} ${next.delayMs}`;
    if (key === this.planned) return;
    clearTimeout(this.timer);
    this.planned = key;
    if (next) this.timer = setTimeout(() => this.act(next.reason), next.delayMs);
    this.host.chat.setRetry({ nextRetryAt: next && this.isFailing ? Date.now() + next.delayMs : null });
  }

  private findNext(): Plan | undefined {
    const { chat, history, isShared, reader } = this.host;
    const { messages, retry, generationActivityState: activity } = chat.now;
    const retryMs = Math.min(RETRY_DELAY_MS * 2 ** retry.attempt, MAX_RETRY_DELAY_MS);
    if (chat.isStreaming) {
      this.waiting = 0;
      this.drainsLeft = 0;
      const delayMs = this.isFailing ? retryMs : CHECK_MS;
      return reader.isReading ? { reason: 'silent-watchdog', delayMs } : undefined;
    }
    if (this.isFailing) {
      return retry.giveUp ? undefined : { reason: activity === 'failed' ? 'idle' : 'retry', delayMs: retryMs };
    }
    const last = messages.at(-1);
    const isBroken = activity !== 'active' && isUnfinishedReply(last) && last.id !== this.examined;
    if (isBroken) return { reason: 'local-break', delayMs: BREAK_DELAY_MS };
    if (activity !== 'active' && this.expectsReply()) return { reason: 'queue-drain', delayMs: DRAIN_DELAY_MS };
    // Another device may resume a queue.
    const hasPausedQueue = chat.now.paused && this.waiting > 0;
    const isOwed = activity === 'active' || isShared || hasPausedQueue || history.store.getState().isBehind;
    return isOwed ? { reason: 'idle', delayMs: CHECK_MS } : undefined;
  }

  /** The server goes on with its queue by itself: while messages wait, and once the last one left, a reply may begin. */
  private expectsReply(): boolean {
    const { queuedMessages } = this.host.history.store.getState();
    const waiting = queuedMessages.filter((message) => !isSendingQueuedMessage(message)).length;
    if (waiting !== this.waiting) this.drainsLeft = MAX_DRAIN_PROBES;
    this.waiting = waiting;
    return this.drainsLeft > 0 && !this.host.chat.now.paused;
  }

  private act(reason: ProbeReason): void {
    const { platform, chat } = this.host;
    this.planned = undefined;
    // Nothing can be found out now, or nobody would see it: `comeBack` looks as soon as that changes.
    if (!platform.isOnline() || !platform.isVisible()) return;
    if (reason === 'silent-watchdog') return this.checkSilence();
    if (reason === 'queue-drain') this.drainsLeft -= 1;
    if (reason === 'local-break') this.examined = chat.now.messages.at(-1)?.id;
    if (this.isFailing) void this.retry(reason);
    else this.startProbe(reason);
  }

  private async retry(reason: ProbeReason): Promise<void> {
    const { chat } = this.host;
    const wasStreaming = chat.isStreaming;
    chat.setRetry({ isRetrying: true });
    const hasFailed = await this.probe(reason).then(
      () => false,
      () => true,
    );
    const { attempt, maxAttempts } = chat.now.retry;
    // A stream that was resumed may break off again at once, so it counts as a failure until it brings something.
    const failures = hasFailed || (!wasStreaming && chat.isStreaming) ? attempt + 1 : 0;
    chat.setRetry({ isRetrying: false, attempt: failures, giveUp: hasFailed && failures >= maxAttempts });
    this.plan();
  }

  private checkSilence(): void {
    const { chat, history } = this.host;
    const { isBehind, queuedMessages } = history.store.getState();
    // What the reply answers may still stand in the queue here, if the server listed it late.
    if (isBehind && queuedMessages.length) history.refreshMessages().catch(() => {});
    const progress = buildStreamProgressSignature(chat.now.messages);
    const isSilent = progress === this.progress;
    this.progress = progress;
    this.silentChecks = isSilent ? this.silentChecks + 1 : 0;
    if (!isSilent) this.resetAttempts();
    if (this.silentChecks < MAX_SILENT_CHECKS) this.plan();
    else if (this.isFailing) void this.retry('silent-watchdog');
    else this.startProbe('silent-watchdog');
  }
}
