import type { ChatStatus } from 'ai';
import { createStore } from 'zustand/vanilla';

import { ChatResumeCoordinator } from './chat-resume-coordinator';
import type { ChatResumeOptions } from './chat-resume-options';
import type { GenerationActivity } from '../resume/generation-activity';
import { isTransportActive } from '../resume/probe-reason';
import type { ProbeResult } from '../resume/reply-search';

export interface ReplyState {
  /** The screen tells that the reply is being fetched back. */
  isRecoveringStream: boolean;
  activeMessageId: string | undefined;
  generationActivityState: GenerationActivity;
  /** A reply runs at the server, so the idle poll goes on. */
  runsOnServer: boolean;
  /** The last attempt failed, so the automatic retry goes on. */
  retries: boolean;
}

const IDLE: ReplyState = {
  isRecoveringStream: false,
  activeMessageId: undefined,
  generationActivityState: 'none',
  runsOnServer: false,
  retries: false,
};

/** What the client believes about the reply of one chat, and how each event changes that. */
export class ReplyTracker {
  readonly store = createStore<ReplyState>(() => IDLE);
  readonly coordinator = new ChatResumeCoordinator();
  private lastStatus: ChatStatus;

  constructor(public options: ChatResumeOptions) {
    this.lastStatus = options.status;
  }

  get localStatus(): ChatStatus {
    return this.options.getStatus?.() ?? this.options.status;
  }

  get localStreamRuns(): boolean {
    return isTransportActive(this.localStatus);
  }

  set(change: Partial<ReplyState>): void {
    this.store.setState(change);
  }

  reset(): void {
    this.coordinator.reset();
    this.set(IDLE);
  }

  followStatus(status: ChatStatus): void {
    if (status === this.lastStatus) return;
    const streamRan = isTransportActive(this.lastStatus);
    this.lastStatus = status;
    if (status === 'streaming') {
      this.coordinator.markTransportActive();
      this.set({
        activeMessageId: undefined,
        generationActivityState: 'active',
        isRecoveringStream: false,
        retries: false,
      });
    } else if (status === 'submitted') {
      this.coordinator.markSubmitted();
      this.set({ activeMessageId: undefined, generationActivityState: 'active', retries: false });
    } else if (status === 'ready' && streamRan && !this.coordinator.hasDisconnected()) {
      this.coordinator.markNormalReady();
      const { generationActivityState: known } = this.store.getState();
      // How the reply ended may be known by now, and only that keeps a stopped one from being looked for.
      const generationActivityState = known === 'active' ? 'none' : known;
      this.set({ activeMessageId: undefined, generationActivityState, isRecoveringStream: false });
    }
  }

  markRecovering = (messageId?: string): void => {
    const isVisible = this.options.shouldShowRecoveringUi?.(messageId) ?? false;
    this.coordinator.markActive(messageId);
    this.set({
      activeMessageId: messageId,
      generationActivityState: 'active',
      runsOnServer: true,
      isRecoveringStream: isVisible && !this.localStreamRuns,
    });
  };

  markGenerationFinished = (messageId?: string): void => {
    this.coordinator.markGenerationFinished(messageId);
    this.options.clearCurrentStreamBinding?.();
    this.set({ ...IDLE, generationActivityState: 'completed' });
  };

  markTerminalError(messageId?: string): void {
    this.coordinator.markTerminalError(messageId);
    this.set({ ...IDLE, activeMessageId: messageId, generationActivityState: 'failed' });
  }

  /** The reply runs, and there is no need to attach to it. */
  markKnownActive(messageId?: string): ProbeResult {
    this.coordinator.markActive(messageId);
    this.options.clearError();
    this.set({ ...IDLE, activeMessageId: messageId, generationActivityState: 'active', runsOnServer: true });
    return { state: 'active', messageId };
  }

  /** The local stream answers for the reply. */
  markStreaming(messageId = this.coordinator.getActiveMessageId()): ProbeResult {
    this.set({ generationActivityState: 'active' });
    return { state: 'active', messageId };
  }

  clearAttachment(): void {
    this.coordinator.clearAttachedGeneration();
    this.options.clearCurrentStreamBinding?.();
    this.set({ activeMessageId: undefined, runsOnServer: false });
  }

  /** No reply runs, or it failed. */
  markEnded(state: GenerationActivity, messageId?: string): ProbeResult {
    if (state === 'failed') this.coordinator.markTerminalError(messageId);
    else this.coordinator.clearTerminalState();
    this.clearAttachment();
    this.set({ ...IDLE, generationActivityState: state });
    return { state, messageId };
  }
}
