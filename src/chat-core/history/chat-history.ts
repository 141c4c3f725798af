import { type QueryClient, type QueryKey, QueryObserver } from '@tanstack/react-query';
import { createStore } from 'zustand/vanilla';

import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';
import { MAX_SEND_QUEUE_SIZE } from '@/api/chat/send-queue';

import { hearsInTime, LISTING_MS } from './listing-time';
import { toChatUIMessages } from './merge-messages';
import { isReordered, messagesOf, putSteeredFirst, takeNewestPage, takeQueue, toQueuedRow } from './message-page';
import type { ChatUIMessage } from '../messages/chat-message';
import type { ChatEndpoints, DoorMessage } from '../transport/chat-endpoints';
import type { ChatPlatform } from '../transport/chat-platform';

export const DEFAULT_MESSAGE_PAGE_SIZE = 10;

export const defaultMessagesQueryKey = (chatId: string): QueryKey => ['chat-message', chatId];

export type SetMessages = (change: (held: ChatUIMessage[]) => ChatUIMessage[]) => void;

interface ChatHistoryOptions {
  chatId: string;
  endpoints: Pick<ChatEndpoints, 'messages'>;
  platform?: ChatPlatform;
  setMessages: SetMessages;
  /** Called with the first page that is found, even if it is an old one from the cache. */
  onFirstPage?: (messages: ChatUIMessage[]) => void;
  /** Where the newest page lies in the query cache. */
  queryKey?: (chatId: string) => QueryKey;
  pageSize?: number;
  /** How long the newest page stays in the cache while no screen shows it. */
  historyCacheMs?: number;
  /** The chat does not exist on the server yet. */
  unwritten?: boolean;
}

/** A message that the queue shows before the server has taken it. */
export interface OptimisticRow {
  /** The server has taken the message. */
  confirm: () => void;
  undo: () => void;
}

export interface OlderMessages {
  messages: ChatUIMessage[];
  hasMore: boolean;
}

interface HistoryState {
  /** The server has told something that the newest page here may not know, for it was asked for before that or soon after. */
  isBehind: boolean;
  /** The newest page as the server last gave it. */
  messages: ChatUIMessage[];
  /** The messages that wait for their turn. */
  queuedMessages: ChatUIMessage[];
  isInitialLoading: boolean;
  messagesLoadError: Error | null;
  /** There are older messages than those that are held. */
  hasMore: boolean;
  isLoading: boolean;
  /** Who wrote the messages, by user id. */
  senderMap: NonNullable<IChatMessagesPage['users']>;
}

/** The clock may have been set meanwhile. */
const isRecent = (time = 0) => Math.abs(Date.now() - time) < LISTING_MS;

const addSenders = (known: HistoryState['senderMap'], { users = {} }: IChatMessagesPage) =>
  Object.keys(users).length ? { ...known, ...users } : known;

/**
 * The stored messages of one chat. Whatever the server tells otherwise, in a stream or in an answer, is noted with its
 * place in time: a page that was asked for before that can't change it.
 */
export class ChatHistory {
  readonly store;
  private readonly isReadable: boolean;
  private readonly query;
  private page?: IChatMessagesPage;
  private isOpen = true;
  /** Counts the notes: the answer to a question from before the last note may be out of date. */
  now = 0;
  private readonly notedAt = new Map<string, number>();
  /** When that was last, in milliseconds since the epoch. */
  private lastNoteAt = 0;
  /** When messages joined the queue or left it, in the same measure. */
  private readonly queueChangedAt = new Map<string, number>();
  /** When the newest page that is here was asked for. */
  private askedAt = 0;
  private reading?: AbortController;
  /** The ids of the messages that the host has added itself, and no page lists. */
  readonly hostIds = new Set<string>();

  constructor(
    private readonly cache: QueryClient,
    private readonly options: ChatHistoryOptions,
  ) {
    const { chatId, queryKey = defaultMessagesQueryKey, historyCacheMs = 0, unwritten } = options;
    this.isReadable = Boolean(chatId) && !unwritten;
    this.query = { queryKey: queryKey(chatId), gcTime: historyCacheMs };
    const known = cache.getQueryData<IChatMessagesPage>(this.query.queryKey);
    this.store = createStore<HistoryState>(() => ({
      isBehind: false,
      messages: [],
      queuedMessages: [],
      isInitialLoading: this.isReadable && !known,
      messagesLoadError: null,
      hasMore: false,
      isLoading: false,
      senderMap: {},
    }));
    if (known) this.takeFirst(known);
  }

  /** Keeps the newest page in the cache, and reads it anew unless that is being done. */
  open(): () => void {
    this.isOpen = true;
    if (!this.isReadable) return () => {};
    const observer = new QueryObserver<IChatMessagesPage>(this.cache, {
      ...this.query,
      queryFn: () => this.readNewest(),
      staleTime: 0,
      refetchOnReconnect: false,
      refetchOnWindowFocus: false,
    });
    const unsubscribe = observer.subscribe(({ data, error, isLoading }) => {
      // The page that is stored on the device may be there only after the screen has opened.
      if (data && !this.page) this.takeFirst(data);
      this.store.setState({ isInitialLoading: isLoading, messagesLoadError: error });
    });
    return () => {
      this.isOpen = false;
      unsubscribe();
    };
  }

  /** The server has just told of these messages, or of their end. */
  note(...messageIds: string[]): void {
    this.doubt();
    this.lastNoteAt = Date.now();
    for (const id of messageIds) this.notedAt.set(id, this.now);
  }

  /** More may have been said elsewhere. */
  doubt(): void {
    this.now += 1;
    this.store.setState({ isBehind: true });
  }

  /** The newest page was asked for after the last note. It may still lack what that note is about. */
  get isCurrent(): boolean {
    return this.askedAt >= this.now;
  }

  /** Reads the page before a message. Gives no messages if the thread no longer begins with that message. */
  async loadOlderMessages(before: string): Promise<OlderMessages> {
    const { hasMore, isLoading } = this.store.getState();
    if (!hasMore || isLoading) return { messages: [], hasMore };
    this.store.setState({ isLoading: true });
    try {
      const page = await this.read(before);
      const messages = messagesOf(page);
      if (!this.isOpen) return { messages, hasMore: page.hasMore ?? false };
      let joins = false;
      this.options.setMessages((held) => {
        joins = this.findOldestId(held) === before;
        // A turn that failed here may stand at the end of the thread, for the server did not list it yet.
        const others = held.filter((message) => !messages.some(({ id }) => id === message.id));
        return joins ? putSteeredFirst([...messages, ...others]) : held;
      });
      if (!joins) return { messages: [], hasMore: this.store.getState().hasMore };
      this.store.setState(({ senderMap }) => ({
        senderMap: addSenders(senderMap, page),
        hasMore: page.hasMore ?? false,
      }));
      return { messages, hasMore: page.hasMore ?? false };
    } finally {
      this.store.setState({ isLoading: false });
    }
  }

  /** The id of the oldest message that the server knows. */
  findOldestId = (held: ChatUIMessage[]): string | undefined => held.find(({ id }) => !this.hostIds.has(id))?.id;

  /** Reads the newest page as it is from now on: a read that is under way may know less. */
  refreshMessages = async (): Promise<ChatUIMessage[] | undefined> => {
    let askedAt: number | undefined;
    const queryFn = () => {
      askedAt = this.now;
      return this.readNewest();
    };
    const options = this.cache.defaultQueryOptions({ ...this.query, queryFn });
    const query = this.cache.getQueryCache().build(this.cache, options);
    const page = await query.fetch(options, { cancelRefetch: true });
    if (askedAt === undefined) return this.refreshMessages();
    if (!this.isOpen) {
      // The chat was left. `hasArrived` still needs the page for a message that is on its way.
      this.page = page;
      return undefined;
    }
    // The answer to a later question came first, and knows more.
    if (askedAt < this.askedAt) return this.store.getState().messages;
    return this.take(page, askedAt);
  };

  /** Whether the server has the message, in the chat or in its queue. */
  hasArrived = (messageId: string): Promise<boolean> => hearsInTime(() => this.lists(messageId), this.options.platform);

  /** Whether the server has removed the message. */
  hasGone = (messageId: string): Promise<boolean> =>
    hearsInTime(async () => !(await this.lists(messageId)), this.options.platform);

  /** Whether the server has the message in the chat, also when others have pushed it off the newest page. */
  async hasFarBack(messageId: string): Promise<boolean> {
    const { messages } = await this.options.endpoints.messages({ limit: 2 * MAX_SEND_QUEUE_SIZE });
    return messages.some(({ id }) => id === messageId);
  }

  placeQueued(message: DoorMessage & { id: string }): OptimisticRow {
    const row = toQueuedRow(message);
    this.changeQueue((queue) => [...queue.filter(({ id }) => id !== row.id), row]);
    return {
      confirm: () => {
        this.noteQueue(row.id);
        const confirmed = { ...row, metadata: { delivery: row.metadata?.delivery } };
        this.changeQueue((queue) => queue.map((one) => (one.id === row.id ? confirmed : one)));
      },
      undo: () => this.dropQueued(row.id),
    };
  }

  dropQueued(messageId: string): void {
    this.noteQueue(messageId);
    this.changeQueue((queue) => queue.filter(({ id }) => id !== messageId));
  }

  private noteQueue(messageId: string): void {
    this.note(messageId);
    this.queueChangedAt.set(messageId, Date.now());
  }

  private async lists(messageId: string): Promise<boolean> {
    await this.refreshMessages();
    const { messages = [], queued = [] } = this.page ?? {};
    return [...messages, ...queued].some(({ id }) => id === messageId);
  }

  /** Ends the read under way: nobody waits for its answer any more, and on a slow line it would hold up the new one. */
  private readNewest(): Promise<IChatMessagesPage> {
    this.reading?.abort();
    this.reading = new AbortController();
    return this.read(undefined, this.reading.signal);
  }

  private async read(before?: string, signal?: AbortSignal): Promise<IChatMessagesPage> {
    const { endpoints, pageSize = DEFAULT_MESSAGE_PAGE_SIZE } = this.options;
    const page = await endpoints.messages({ limit: pageSize, ...(before && { before }) }, { signal });
    if (!Array.isArray(page?.messages)) throw new TypeError('The answer is no page of messages');
    return page;
  }

  private takeFirst(page: IChatMessagesPage): void {
    const messages = this.keepPage(page);
    this.options.onFirstPage?.(messages);
  }

  private take(page: IChatMessagesPage, askedAt: number): ChatUIMessage[] {
    this.askedAt = askedAt;
    const { hasMore } = this.store.getState();
    const messages = this.keepPage(page);
    let isDoubtful = false;
    let keepsStart = false;
    this.options.setMessages((held) => {
      isDoubtful = isReordered(held, messages);
      for (const { id } of messages) this.hostIds.delete(id);
      const isOwn = (id: string) => this.isNews(id) || this.hostIds.has(id);
      const taken = takeNewestPage(held, messages, page.hasMore ?? false, isOwn);
      keepsStart = taken[0]?.id === held[0]?.id && taken[0]?.id !== messages[0]?.id;
      return taken;
    });
    // The held messages begin before the page, so the page can't tell whether there are still older ones.
    if (keepsStart) this.store.setState({ hasMore });
    if (isDoubtful) this.note();
    return messages;
  }

  private keepPage(page: IChatMessagesPage): ChatUIMessage[] {
    this.page = page;
    const messages = messagesOf(page);
    const queued = toChatUIMessages(page.queued ?? []);
    const listed = new Set(messages.map(({ id }) => id));
    const isQueueNews = (messageId: string) =>
      this.isNews(messageId) || (!listed.has(messageId) && isRecent(this.queueChangedAt.get(messageId)));
    this.store.setState(({ queuedMessages, senderMap }) => ({
      messages,
      queuedMessages: takeQueue(queuedMessages, queued, isQueueNews),
      senderMap: addSenders(senderMap, page),
      hasMore: page.hasMore ?? false,
      isBehind: !this.isCurrent || isRecent(this.lastNoteAt),
    }));
    return messages;
  }

  /** The server told of the message after the newest page here was asked for. */
  private readonly isNews = (messageId: string): boolean => (this.notedAt.get(messageId) ?? 0) > this.askedAt;

  private changeQueue(change: (queue: ChatUIMessage[]) => ChatUIMessage[]): void {
    this.store.setState(({ queuedMessages }) => ({ queuedMessages: change(queuedMessages) }));
  }
}
