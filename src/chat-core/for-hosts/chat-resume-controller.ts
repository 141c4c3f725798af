import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';

import type { ChatResumeOptions } from './chat-resume-options';
import { planAttach } from './plan-attach';
import { Probe } from './probe';
import { ReplyTracker } from './reply-tracker';
import type { ChatError } from '../errors/structured-error';
import { isNetworkError } from '../errors/transport-error';
import type { ChatUIMessage } from '../messages/chat-message';
import { isFinalizedGenerationMessage } from '../messages/generation-state';
import { hasLostStream, toActivityState } from '../resume/generation-activity';
import {
  canReclaimActiveTransport,
  isTerminalErrorProbeAllowed,
  isTransportActiveProbe,
  type ProbeReason,
} from '../resume/probe-reason';
import type { ProbeResult } from '../resume/reply-search';
import { findResumePoint } from '../thread/initial-resume';

const SILENCE_LIMIT_MS = 30_000;

const NOTHING: ProbeResult = { state: 'none' };

function isAbortError(error: unknown): boolean {
  const { name, code, message } = Object(error);
  return name === 'AbortError' || name === 'CanceledError' || code === 'ERR_CANCELED' || message === 'canceled';
}

/** Keeps one chat in line with the reply that runs on the server whenever the local stream is missing or broken. */
export class ChatResumeController {
  readonly reply: ReplyTracker;
  private isOpen = false;
  /** The probe that finds out what to do. */
  private deciding?: Probe;
  /** The probe that waits for the end of the stream that it resumed. */
  private following?: Probe;
  /** The replies whose completion the host knows of. */
  private readonly reported = new Set<string>();

  constructor(options: ChatResumeOptions) {
    this.reply = new ReplyTracker(options);
  }

  get chatId(): string | undefined {
    return this.host.chatId;
  }

  private get host(): ChatResumeOptions {
    return this.reply.options;
  }

  update(options: ChatResumeOptions): void {
    this.reply.options = options;
  }

  open(): void {
    this.isOpen = true;
    this.tryProbe('mount');
  }

  close(): void {
    this.isOpen = false;
    this.endProbes(NOTHING);
    this.reported.clear();
    this.reply.reset();
  }

  /** Probes for nobody in particular: a failure shows in the state. */
  tryProbe(reason: ProbeReason): void {
    this.probeAndResume(reason).catch(() => {});
  }

  probeAndResume = async (reason: ProbeReason): Promise<ProbeResult> => {
    const { reply } = this;
    const { coordinator, localStreamRuns } = reply;
    if (!this.isOpen || !this.chatId || this.host.unwritten) return NOTHING;
    if (coordinator.hasTerminalError() && !isTerminalErrorProbeAllowed(reason)) {
      return { state: 'failed', messageId: coordinator.getActiveMessageId() };
    }
    if (localStreamRuns && isTransportActiveProbe(reason)) return reply.markStreaming();

    // A resumed stream that fell silent may never end, so the watchdog can't wait for the probe that follows it.
    const mayOvertake = localStreamRuns && reason === 'silent-watchdog';
    const current = this.deciding ?? (mayOvertake ? undefined : this.following);
    if (current) return current.answer;
    this.deciding = new Probe((probe) => this.look(probe, reason), localStreamRuns);
    return this.deciding.answer;
  };

  attemptResumeNow = async (): Promise<void> => {
    await this.probeAndResume('manual');
  };

  markDisconnected = (): void => {
    this.recover('disconnect');
  };

  markRecoverableStreamError = (): void => {
    if (!this.reply.coordinator.hasTerminalError()) this.recover('transport-error');
  };

  markTerminalError = (messageId?: string): void => {
    // What a probe read before is out of date: it would bring a stopped reply back to life.
    this.endProbes({ state: 'failed', messageId });
    this.reply.markTerminalError(messageId);
  };

  followError(error?: ChatError): void {
    if (isNetworkError(error)) this.reply.set({ retries: true });
  }

  checkSilence(): void {
    const now = Date.now();
    if (now - (this.host.getLastStreamActivityAt?.() ?? now) >= SILENCE_LIMIT_MS) this.tryProbe('silent-watchdog');
  }

  private recover(reason: ProbeReason): void {
    const { coordinator } = this.reply;
    coordinator.markDisconnected();
    this.reply.markRecovering(coordinator.getActiveMessageId());
    this.tryProbe(reason);
  }

  private endProbes(answer: ProbeResult): void {
    this.deciding?.end(answer);
    this.following?.end(answer);
    this.deciding = undefined;
    this.following = undefined;
  }

  private async look(probe: Probe, reason: ProbeReason): Promise<ProbeResult> {
    try {
      return await this.decide(probe, reason);
    } catch (error) {
      if (isAbortError(error)) return NOTHING;
      this.handleFailure(error as ChatError);
      throw error;
    } finally {
      if (this.deciding === probe) this.deciding = undefined;
      if (this.following === probe) this.following = undefined;
    }
  }

  private handleFailure(error: ChatError): void {
    const { reply } = this;
    if (isNetworkError(error) || isNetworkError(this.host.error)) {
      reply.set({ retries: true });
      reply.markRecovering(reply.coordinator.getActiveMessageId());
    } else {
      reply.set({ isRecoveringStream: false });
    }
  }

  private async readStatus(probe: Probe): Promise<IChatGenerationStatus> {
    const { fetchGenerationStatus, getCurrentStreamInstanceId } = this.host;
    const status = await probe.wait(fetchGenerationStatus(probe.signal, getCurrentStreamInstanceId?.()));
    this.host.onGenerationStatus?.(status);
    return status;
  }

  /** A turn that began during the probe makes what the server said before it out of date. */
  private isOutdated(probe: Probe): boolean {
    return !probe.sawStream && this.reply.localStreamRuns;
  }

  private async decide(probe: Probe, reason: ProbeReason): Promise<ProbeResult> {
    const { reply } = this;
    const status = await this.readStatus(probe);
    if (this.isOutdated(probe)) return reply.markStreaming();
    const state = toActivityState(status.generationState);
    reply.set({ generationActivityState: state });

    const isOver = state === 'completed' || state === 'failed';
    // A silent stream is no longer fed, whichever reply the server speaks of.
    const isDead = reason === 'silent-watchdog' && state !== 'active';
    if (isDead || (isOver && !reply.coordinator.isLocallyFinished(status.messageId))) this.dropLocalStream();
    if (isOver) return this.takeStatus(probe, status);
    if (reply.localStreamRuns && !canReclaimActiveTransport(reason)) return reply.markStreaming(status.messageId);
    const plan = planAttach(status, reason, reply.localStreamRuns);
    return plan === 'no' ? this.takeStatus(probe, status) : this.attach(probe, status, plan === 'force');
  }

  private dropLocalStream(): void {
    this.host.abortLocalStream?.().catch(() => {});
  }

  /** Takes the server's word for the reply, without attaching to it, or after that. */
  private async takeStatus(
    probe: Probe,
    { generationState, messageId }: IChatGenerationStatus,
    wasAttached = false,
  ): Promise<ProbeResult> {
    const { reply } = this;
    const state = toActivityState(generationState);
    if (state === 'active') {
      reply.coordinator.clearTerminalState();
      return reply.markKnownActive(messageId);
    }
    this.takeOver(probe);
    if (state === 'completed') return this.finish(probe, messageId);
    // Neither the reply nor what it answers need be here.
    const isNews = state === 'failed' && !this.host.hasFinalizedMessage?.(messageId);
    if (isNews) await this.reload(probe);
    if (this.isOutdated(probe)) return reply.markStreaming();
    // Where the server knows of no reply, the error is about what never became one.
    if (state === 'failed' || wasAttached) this.host.clearError();
    return reply.markEnded(state, messageId);
  }

  private async finish(probe: Probe, messageId?: string, isNews = true): Promise<ProbeResult> {
    const { reply } = this;
    reply.coordinator.clearTerminalState();
    reply.clearAttachment();
    await (isNews ? this.report(probe, messageId) : this.reload(probe));
    if (!this.isOutdated(probe)) {
      this.host.clearError();
      reply.set({ generationActivityState: 'completed', isRecoveringStream: false, retries: false });
    }
    return { state: 'completed', messageId };
  }

  /** Tells the host once of a reply that ended out of its sight. */
  private async report(probe: Probe, messageId?: string): Promise<void> {
    const isFinal = () => Boolean(messageId && this.host.hasFinalizedMessage?.(messageId));
    if (isFinal() || (messageId && this.reported.has(messageId))) return;
    await this.reload(probe);
    await probe.wait(Promise.resolve(this.host.onReplyCompleted?.(messageId)));
    if (messageId && isFinal()) this.reported.add(messageId);
  }

  private async reload(probe: Probe): Promise<void> {
    // If reading the messages fails, this makes the idle poll try again.
    this.reply.set({ runsOnServer: true });
    await probe.wait(this.host.refreshMessages());
    this.reply.set({ runsOnServer: false });
  }

  private async attach(probe: Probe, status: IChatGenerationStatus, force: boolean): Promise<ProbeResult> {
    const { reply } = this;
    const { coordinator } = reply;
    const { messageId } = status;
    // Only the reply before this one failed. Otherwise the retries of this attach would be refused.
    if (coordinator.hasTerminalError()) coordinator.clearTerminalState();
    const isDuplicate = coordinator.shouldDeduplicateAttach(messageId, force);
    if (!isDuplicate) await this.replaceStream(probe, status);
    if (coordinator.isLocallyFinished(messageId)) return this.finish(probe, messageId, false);
    if (isDuplicate) return reply.markKnownActive(messageId);

    coordinator.beginAttach(messageId);
    reply.markRecovering(messageId);
    try {
      const stored = await probe.wait(this.host.refreshMessages());
      if (this.isOutdated(probe)) return reply.markStreaming(messageId);
      await this.followStream(probe, stored, messageId);
      coordinator.completeAttach(messageId);
    } finally {
      coordinator.clearAttachIfInFlight(messageId);
    }
    const outcome = await this.readStatus(probe);
    return this.isOutdated(probe) ? reply.markStreaming() : this.takeStatus(probe, outcome, true);
  }

  private async replaceStream(probe: Probe, status: IChatGenerationStatus): Promise<void> {
    const { reply, host } = this;
    this.takeOver(probe);
    const streamInstanceId = host.getCurrentStreamInstanceId?.();
    if (streamInstanceId && hasLostStream(status)) host.clearCurrentStreamBinding?.(streamInstanceId);
    if (!reply.localStreamRuns) return;
    // Without this mark, the end of the old stream would count as the end of the reply while the new stream is being opened.
    reply.coordinator.markDisconnected();
    await probe.wait(Promise.resolve(host.abortLocalStream?.()));
  }

  private async followStream(probe: Probe, page: ChatUIMessage[] = [], messageId?: string): Promise<void> {
    this.deciding = undefined;
    this.following = probe;
    const listed = page.find(({ id }) => id === messageId);
    // A late page ends with the reply before this one.
    const body = messageId && !listed ? undefined : findResumePoint(page.at(-1));
    const hasEnded = listed && isFinalizedGenerationMessage(listed);
    const empty = (message: ChatUIMessage) => (message.id === messageId ? { ...message, parts: [] } : message);
    if (!body?.afterSeq && !hasEnded) this.host.setMessages?.((held) => held.map(empty));
    await probe.wait(this.host.resumeStream(body && { body }));
    // If the watchdog was looking into a silence, that is over now.
    this.takeOver(probe);
  }

  /** Only one probe acts: the callers of any other get its answer. */
  private takeOver(probe: Probe): void {
    for (const other of [this.deciding, this.following]) if (other !== probe) other?.end(probe.answer);
    this.deciding = probe;
    this.following = undefined;
  }
}
