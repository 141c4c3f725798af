import { type QueryClient, type QueryKey, QueryObserver, replaceEqualDeep } from '@tanstack/react-query';
import { createStore } from 'zustand/vanilla';

import type { IChatMessagesPage } from '@/api/chat/get-chat-messages';

import { checkPage, findMessage, type Whereabouts } from './find-message';
import { LISTING_MS } from './listing-time';
import { toChatUIMessages } from './merge-messages';
import { isReordered, messagesOf, putSteeredFirst, takeCopies, takeNewestPage, toQueuedRow } from './message-page';
import type { ChatUIMessage } from '../messages/chat-message';
import type { ChatEndpoints, DoorMessage } from '../transport/chat-endpoints';

export const DEFAULT_MESSAGE_PAGE_SIZE = 10;

export const defaultMessagesQueryKey = (chatId: string): QueryKey => ['chat-message', chatId];

export type SetMessages = (change: (held: ChatUIMessage[]) => ChatUIMessage[]) => void;

export interface ChatHistoryOptions {
  chatId: string;
  endpoints: Pick<ChatEndpoints, 'messages'>;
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

export interface HistoryState {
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

/** Where a message can be, in the order in which it gets there: it never goes back. */
const PLACES = ['queue', 'chat', 'gone'] as const;
type Place = (typeof PLACES)[number];

/** A moment, as the number of the last note, and in milliseconds since the epoch. */
interface Moment {
  note: number;
  time: number;
}

/** So soon after it, the server may not list yet what has happened. The clock may have been set meanwhile. */
const isSoonAfter = (former: number, time: number) => Math.abs(time - former) < LISTING_MS;

export const addSenders = (known: HistoryState['senderMap'], { users = {} }: Pick<IChatMessagesPage, 'users'>) =>
  Object.keys(users).length ? { ...known, ...users } : known;

/**
 * The stored messages of one chat. Where the server has a message is noted as soon as it tells of that, in a stream or in an
 * answer: a page that has the message further back is out of date.
 */
export class ChatHistory {
  readonly store;
  private readonly isReadable: boolean;
  private readonly query;
  private page?: IChatMessagesPage;
  private isOpen = true;
  /** Counts the notes: the answer to a question from before the last note may be out of date. */
  noteCount = 0;
  private readonly notes = new Map<string, Moment & { place: Place }>();
  private lastNoteAt = -Infinity;
  /** When the newest page that is here was asked for. */
  private asked: Moment = { note: 0, time: 0 };
  private reading?: AbortController;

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
      this.letGo();
    };
  }

  /** The server has just told that it has these messages, or of their end. */
  note(...messageIds: string[]): void {
    this.noteAt('chat', messageIds);
  }

  /** These messages are gone, whatever a page that comes late still lists. */
  noteGone(messages: ChatUIMessage[]): void {
    this.noteAt(
      'gone',
      messages.map(({ id }) => id),
    );
  }

  /** More may have been said elsewhere. */
  doubt(): void {
    this.noteCount += 1;
    this.store.setState({ isBehind: true });
  }

  /** The newest page was asked for after the last note. It may still lack what that note is about. */
  get isCurrent(): boolean {
    return this.asked.note >= this.noteCount;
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
        return joins ? putSteeredFirst([...takeCopies(held, messages), ...others]) : held;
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
  findOldestId = (held: ChatUIMessage[]): string | undefined => held.find(({ origin }) => origin !== 'host')?.id;

  /** Reads the newest page as it is from now on: a read that is under way may know less. */
  refreshMessages = async (): Promise<ChatUIMessage[] | undefined> => {
    let asked: Moment | undefined;
    const queryFn = () => {
      asked = this.moment;
      return this.readNewest();
    };
    const options = this.cache.defaultQueryOptions({ ...this.query, queryFn });
    const query = this.cache.getQueryCache().build(this.cache, options);
    const page = await query.fetch(options, { cancelRefetch: true }).finally(() => this.letGo());
    if (!asked) return this.refreshMessages();
    if (!this.isOpen) {
      // The chat was left. Whoever looks for a message that is on its way still needs the page.
      this.page = page;
      return undefined;
    }
    // The answer to a later question came first, and knows more.
    if (asked.note < this.asked.note) return this.store.getState().messages;
    return this.take(page, asked);
  };

  /** Whether the newest page has a message, in the chat or in its queue. */
  lists = (messageId: string): boolean =>
    [...(this.page?.messages ?? []), ...(this.page?.queued ?? [])].some(({ id }) => id === messageId);

  /**
   * To be called before a message is sent or changed: gives a function that asks the server where it has the message, with
   * `once` even if the device calls itself offline.
   */
  trace(messageId: string): (once?: boolean) => Promise<Whereabouts | undefined> {
    const listed = this.page?.messages.map(({ id }) => id);
    return (once) => {
      const read = async (before?: string) => {
        if (before || once) return this.read(before);
        await this.refreshMessages();
        return this.page;
      };
      // Where no page was here yet, nobody knows how far to look.
      return findMessage(messageId, read, (id) => !listed || listed.includes(id));
    };
  }

  placeQueued(message: DoorMessage & { id: string }): OptimisticRow {
    const row = toQueuedRow(message);
    this.changeQueue((queue) => [...queue.filter(({ id }) => id !== row.id), row]);
    return {
      confirm: () => {
        this.noteAt('queue', [row.id]);
        const confirmed = { ...row, metadata: { delivery: row.metadata?.delivery } };
        this.changeQueue((queue) => queue.map((one) => (one.id === row.id ? confirmed : one)));
      },
      undo: () => this.dropQueued(row.id),
    };
  }

  /** The message may just be getting its answer. */
  dropQueued(messageId: string): void {
    this.note(messageId);
    this.changeQueue((queue) => queue.filter(({ id }) => id !== messageId));
  }

  /** The cache keeps the page of a chat that was left. With the function that has read it, it would keep the whole thread. */
  private letGo(): void {
    const query = this.cache.getQueryCache().find(this.query);
    if (!this.isOpen && query?.state.fetchStatus === 'idle') query.setOptions(this.query);
  }

  private get moment(): Moment {
    return { note: this.noteCount, time: Date.now() };
  }

  private noteAt(place: Place, messageIds: string[]): void {
    this.doubt();
    const { moment } = this;
    this.lastNoteAt = moment.time;
    for (const id of messageIds) this.notes.set(id, { place, ...moment });
  }

  /** Whether the newest page is wrong to have a message there, or not to have it in the queue. */
  private isOutdated(messageId: string, place?: Place): boolean {
    const known = this.notes.get(messageId);
    if (!known) return false;
    const steps = place ? PLACES.indexOf(place) - PLACES.indexOf(known.place) : -1;
    const wasAskedBefore = known.note > this.asked.note;
    return steps <= 0 && (wasAskedBefore || (steps < 0 && isSoonAfter(known.time, this.asked.time)));
  }

  /** Ends the read under way: nobody waits for its answer any more, and on a slow line it would hold up the new one. */
  private readNewest(): Promise<IChatMessagesPage> {
    this.reading?.abort();
    this.reading = new AbortController();
    return this.read(undefined, this.reading.signal);
  }

  private async read(before?: string, signal?: AbortSignal): Promise<IChatMessagesPage> {
    const { endpoints, pageSize = DEFAULT_MESSAGE_PAGE_SIZE } = this.options;
    return checkPage(await endpoints.messages({ limit: pageSize, ...(before && { before }) }, { signal }));
  }

  private takeFirst(page: IChatMessagesPage): void {
    this.options.onFirstPage?.(takeCopies([], this.keepPage(page), true));
  }

  private take(page: IChatMessagesPage, asked: Moment): ChatUIMessage[] {
    this.asked = asked;
    const { hasMore } = this.store.getState();
    const messages = this.keepPage(page);
    const waiting = new Set(this.store.getState().queuedMessages.map(({ id }) => id));
    let isDoubtful = false;
    let keepsStart = false;
    let isCut = false;
    this.options.setMessages((held) => {
      isDoubtful = isReordered(held, messages);
      const first = held.find(({ id }) => id === messages[0]?.id);
      isCut = first?.role === 'assistant' && !first.origin;
      const known = held.filter(({ id, origin }) => origin || !waiting.has(id));
      const copies = messages.flatMap((message) =>
        this.isOutdated(message.id, 'chat') ? (known.find(({ id }) => id === message.id) ?? []) : message,
      );
      const taken = takeNewestPage(known, takeCopies(known, copies, true), page.hasMore ?? false, (id) =>
        this.isOutdated(id),
      );
      keepsStart = taken[0]?.id === held[0]?.id && taken[0]?.id !== messages[0]?.id;
      return taken;
    });
    // The held messages begin before the page, so the page can't tell whether there are still older ones.
    if (keepsStart) this.store.setState({ hasMore });
    if (isDoubtful) this.note();
    // What the first reply answers was said here, and the page before this one lists it by now.
    if (isCut) this.loadOlderMessages(messages[0].id).catch(() => {});
    return messages;
  }

  private keepPage(page: IChatMessagesPage): ChatUIMessage[] {
    this.page = page;
    const messages = messagesOf(page);
    const queued = toChatUIMessages(page.queued ?? []);
    this.store.setState(({ queuedMessages, senderMap }) => ({
      messages,
      queuedMessages: this.takeQueue(queuedMessages, queued, messages),
      senderMap: addSenders(senderMap, page),
      hasMore: page.hasMore ?? false,
      isBehind: !this.isCurrent || isSoonAfter(this.lastNoteAt, this.asked.time),
    }));
    return messages;
  }

  /** A message that is still being posted stays, since the server does not know of it yet. */
  private takeQueue(held: ChatUIMessage[], page: ChatUIMessage[], messages: ChatUIMessage[]): ChatUIMessage[] {
    const listed = new Set([...page, ...messages].map(({ id }) => id));
    const isOwn = ({ id, metadata }: ChatUIMessage) => !listed.has(id) && (metadata?.sending || this.isOutdated(id));
    const believed = page.flatMap((message) => {
      const own = held.find(({ id }) => id === message.id);
      return this.isOutdated(message.id, 'queue') ? (own ?? []) : replaceEqualDeep(own, message);
    });
    return [...believed, ...held.filter(isOwn)];
  }

  private changeQueue(change: (queue: ChatUIMessage[]) => ChatUIMessage[]): void {
    this.store.setState(({ queuedMessages }) => ({ queuedMessages: change(queuedMessages) }));
  }
}
