import { generateId } from 'ai';
import { createStore } from 'zustand/vanilla';

import type { IChatGenerationStatus } from '@/api/chat/get-chat-generation-status';
import type { QueueAck } from '@/api/chat/queue-ack';
import { MAX_SEND_QUEUE_SIZE } from '@/api/chat/send-queue';

import { DEFAULT_MESSAGE_PAGE_SIZE, type OptimisticRow } from '../history/chat-history';
import { findMessage, toQueueAck, type Whereabouts } from '../history/find-message';
import type { ChatUIMessage } from '../messages/chat-message';
import { deliver, hasLeftQueue } from '../queue/deliver';
import type { EnqueueOptions } from '../queue/send-queue';
import type { ProbeReason } from '../resume/probe-reason';
import type { ProbeResult } from '../resume/reply-search';
import type { ChatEndpoints, DoorMessage, SendDoorResult } from '../transport/chat-endpoints';
import { inertChatPlatform, type ChatPlatform } from '../transport/chat-platform';
import { hearFrom } from '../transport/dead-connection';

/** How often a stretch of draining looks for the next reply. */
const MAX_DRAIN_PROBES = 20;

export interface ChatQueueOptions {
  chatId?: string;
  /** `messages` tells what became of a message whose answer was lost. */
  endpoints: Pick<ChatEndpoints, 'enqueue' | 'removeQueued' | 'steer' | 'resumeQueue'> &
    Partial<Pick<ChatEndpoints, 'messages'>>;
  /** The waiting messages of the newest stored page. */
  queuedMessages: ChatUIMessage[];
  isTurnBusy: boolean;
  refreshMessages: () => Promise<unknown>;
  fetchGenerationStatus: () => Promise<IChatGenerationStatus>;
  probeAndResume: (reason: ProbeReason) => Promise<ProbeResult>;
  platform?: ChatPlatform;
  /** Shows a message as waiting before the server has taken it. */
  placeQueued?: (message: DoorMessage & { id: string }) => OptimisticRow;
}

interface QueueState {
  /** How many messages wait: the last number from the server, with the changes that were made here since. */
  queuedCount: number;
  paused: boolean;
  /** Looks for the reply that the server starts for the next waiting message. */
  isDraining: boolean;
}

/** The send queue of a chat whose messages and reply the host looks after. */
export class HostQueue {
  readonly store = createStore<QueueState>(() => ({ queuedCount: 0, paused: false, isDraining: false }));
  /** How often the server told how many messages wait. */
  private reports = 0;
  private lastWaiting = 0;
  private drainProbes = 0;

  constructor(private options: ChatQueueOptions) {}

  get chatId(): string | undefined {
    return this.options.chatId;
  }

  update(options: ChatQueueOptions): void {
    this.options = options;
  }

  enqueue = async ({ id = generateId(), parts }: DoorMessage, { body, steer }: EnqueueOptions = {}) => {
    const { queuedMessages, placeQueued, endpoints, platform = inertChatPlatform } = this.options;
    const hasRow = !steer && queuedMessages.length < MAX_SEND_QUEUE_SIZE;
    const row = hasRow ? placeQueued?.({ id, parts }) : undefined;
    const reportsBefore = this.reports;
    const post = ({ signal }: AbortController) =>
      endpoints.enqueue({ id, parts }, steer ? { ...body, sendMode: 'steer' } : body, signal);
    let result: SendDoorResult;
    try {
      const { answer, found } = await deliver({ post, find: () => this.find(id), platform });
      const queued = found && toQueueAck(id, found, this.store.getState().paused);
      // A reply has begun with the message, or has taken it in: whoever looks for one finds it in both cases.
      result = answer ?? (queued ? { queued } : { streamStarted: true });
    } catch (error) {
      row?.undo();
      throw error;
    }
    if ('queued' in result) {
      row?.confirm();
      // The running reply may have told of this very message already.
      if (this.reports === reportsBefore) this.grow(result.queued.position);
    } else {
      row?.undo();
    }
    this.notifyPeers();
    void this.refresh();
    return result;
  };

  remove = async (id: string): Promise<boolean> => {
    const { endpoints, platform = inertChatPlatform } = this.options;
    const isRemoved = await hasLeftQueue(endpoints.removeQueued(id), () => this.find(id), platform);
    if (isRemoved) this.shrink();
    await this.refresh();
    return isRemoved;
  };

  steer = async (id: string): Promise<boolean> => {
    const message = this.options.queuedMessages.find((queued) => queued.id === id);
    if (!message) return false;
    const isAccepted = await hearFrom(this.options.endpoints.steer({ id, parts: message.parts ?? [] }));
    if (isAccepted) {
      this.shrink();
    } else {
      // Without a running reply to take it in, the message begins one.
      this.options.probeAndResume('before-send').catch(() => {});
    }
    await this.refresh();
    return isAccepted;
  };

  resume = async (): Promise<void> => {
    await this.options.endpoints.resumeQueue();
    this.store.setState({ paused: false });
    this.notifyPeers();
  };

  refreshState = async (): Promise<void> => {
    try {
      this.syncFromStatus(await this.options.fetchGenerationStatus());
    } catch (error) {
      console.error('[chat-core] queue status refresh failed:', error);
    }
  };

  syncFromStatus = ({ queue }: Pick<IChatGenerationStatus, 'queue'>): void => {
    if (!queue) return;
    this.reports += 1;
    this.store.setState({ queuedCount: queue.queuedCount, paused: queue.paused });
  };

  syncFromAck = ({ position, paused }: QueueAck): void => {
    this.grow(position);
    this.store.setState({ paused });
  };

  async refresh(): Promise<void> {
    try {
      await this.options.refreshMessages();
    } catch (error) {
      console.error('[chat-core] queue refresh failed:', error);
    }
  }

  /** Also goes on for a while after the last waiting message left, since its reply has yet to be found. */
  followDraining(canDrain: boolean, waiting: number): void {
    const hadWaiting = this.lastWaiting > 0;
    this.lastWaiting = waiting;
    if (!canDrain) this.store.setState({ isDraining: false });
    else if (waiting > 0 || hadWaiting) this.store.setState({ isDraining: true });
  }

  startDraining(): void {
    this.drainProbes = 0;
  }

  drain(): void {
    this.drainProbes += 1;
    if (this.drainProbes > MAX_DRAIN_PROBES) this.store.setState({ isDraining: false });
    else this.options.probeAndResume('queue-drain').catch(() => {});
  }

  /** Nobody tells here what the chat had before the message, so only the newest page is searched. */
  private find = (messageId: string): Promise<Whereabouts | undefined> => {
    const { endpoints } = this.options;
    const read = async () => endpoints.messages?.({ limit: DEFAULT_MESSAGE_PAGE_SIZE });
    return findMessage(messageId, read, () => true);
  };

  private grow(position: number): void {
    this.store.setState(({ queuedCount }) => ({ queuedCount: Math.max(queuedCount + 1, position) }));
  }

  private shrink(): void {
    this.store.setState(({ queuedCount }) => ({ queuedCount: Math.max(0, queuedCount - 1) }));
    this.notifyPeers();
  }

  private notifyPeers(): void {
    const { platform = inertChatPlatform } = this.options;
    if (this.chatId) platform.notifyPeers(this.chatId);
  }
}
