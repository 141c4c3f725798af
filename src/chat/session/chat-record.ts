import type { QueryClient } from '@tanstack/react-query';

import { createSandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { isTransportActive } from '@/chat-core/resume/probe-reason';
import { ChatThread } from '@/chat-core/thread/chat-thread';
import { describeTurn } from '@/chat-core/thread/turn-flags';
import type { ChatEndpoints } from '@/chat-core/transport/chat-endpoints';
import { addLost, type ComposerDraft } from '@/composer/drafts/composer-draft';
import { sendHanded, type Sending } from '@/composer/drafts/send-draft';
import type { SentMessage } from '@/composer/drafts/sent-message';
import { keptDraft } from '@/composer/drafts/use-kept-draft';
import { HISTORY_CACHE_MS, MESSAGE_PAGE_SIZE } from '@/data/chats/message-pages';
import { i18n } from '@/shell/i18n/i18n';
import { queryKeys } from '@/shell/queries/query-keys';
import { onAccountGone } from '@/shell/session/account-data';

import { placeOf } from './chat-place';
import { mapChatError } from './map-chat-error';
import { mobileChatPlatform } from './mobile-chat-platform';
import { SessionActions } from './session-actions';
import type { SendOutcome } from './session-state';
import { TurnReport } from './turn-report';

/** By the key of the chat. */
const records = new Map<string, ChatRecord>();
onAccountGone(() => records.clear());

/** The chat that was left last, while its reply is still read. */
let lastLeft: ChatRecord | undefined;

/**
 * One chat on this device: its thread, what is typed there, and what the user does in it. All screens that show the chat watch
 * the same record, and whoever starts a chat sends the first message through its record, with or without a screen. The thread
 * is open as long as a screen shows the chat or the server has yet to take a message.
 */
export class ChatRecord {
  readonly place;
  readonly draft;
  readonly thread;
  readonly files;
  readonly actions;
  private readonly report;
  /** What is typed in the composer that shows, which need not be the chat's own draft. */
  private shownDraft: ComposerDraft;
  /** The screens that have the chat, also those that lie under others. */
  private holders = 0;
  private screens = 0;
  /** The screens, and the messages on their way. */
  private uses = 0;
  private close = () => {};

  constructor(
    cache: QueryClient,
    readonly endpoints: ChatEndpoints,
  ) {
    const { baseId, key } = endpoints;
    this.place = placeOf(endpoints);
    this.draft = keptDraft(key);
    this.shownDraft = this.draft;
    this.files = createSandboxFilesClient(endpoints);
    this.report = new TurnReport(this.place, cache);
    this.thread = new ChatThread(cache, {
      endpoints,
      platform: mobileChatPlatform,
      mapError: (failure) => mapChatError(failure, i18n.t),
      messagesQueryKey: (id) => queryKeys.chatMessages(baseId, id),
      pageSize: MESSAGE_PAGE_SIZE,
      historyCacheMs: HISTORY_CACHE_MS,
      sharedChat: this.place.appId !== undefined,
      onSteerLost: (text, id) => addLost(this.shownDraft, text, id),
      onSendAccepted: this.report.noteAccepted,
      onCreditRejected: this.report.noteCreditRefusal,
      onFinish: this.report.finish,
      onGenerationStatus: () => this.actions.dropError('connection'),
      onSearchEnd: () => this.actions.explainLoss(),
    });
    this.actions = new SessionActions(this, cache);
    this.thread.chat.store.subscribe(() => this.followThread());
  }

  /** A screen has the chat, until it calls what it gets here. The record stays as long, though the chat may rest. */
  hold(): () => void {
    records.set(this.endpoints.key, this);
    this.holders += 1;
    return () => {
      this.holders -= 1;
      this.rest();
    };
  }

  /** A screen shows the chat, until it calls what it gets here. */
  show(draft = this.draft): () => void {
    const stopUsing = this.use();
    this.screens += 1;
    this.shownDraft = draft;
    this.followThread();
    return () => {
      this.screens -= 1;
      if (this.shownDraft === draft) this.shownDraft = this.draft;
      this.followThread();
      stopUsing();
    };
  }

  /** Settles only when the whole reply has been read. */
  send = async (text: string, options: Partial<Sending> = {}): Promise<SendOutcome> => {
    const stopUsing = this.use();
    const onAccepted = () => {
      stopUsing();
      options.onAccepted?.();
    };
    return this.actions.send(text, { ...options, onAccepted }).finally(stopUsing);
  };

  /** Until the server has stopped the reply, nobody knows what the agent had not read and the user gets back. */
  stop = async (): Promise<void> => {
    const stopUsing = this.use();
    await this.actions.stop().finally(stopUsing);
  };

  /**
   * Sends a message that was written on another screen. The draft of the chat keeps the message until the server has it. True
   * when it came back into that draft.
   */
  say = (message: string, id?: string, cameBack?: SentMessage[]): Promise<boolean> =>
    sendHanded(this.draft, message, this.send, id, cameBack);

  private use(): () => void {
    if (!this.uses) {
      records.set(this.endpoints.key, this);
      this.close = this.thread.open();
    }
    this.uses += 1;
    let isUsing = true;
    return () => {
      if (!isUsing) return;
      isUsing = false;
      this.uses -= 1;
      if (this.uses) return;
      this.close();
      this.rest();
    };
  }

  private followThread(): void {
    // A late answer, such as one to a feedback, may still change a thread that has made room for the next record of its chat.
    if ((records.get(this.endpoints.key) ?? this) !== this) return;
    const { status } = this.thread.chat.now;
    const isReading = isTransportActive(status);
    this.report.follow({
      isReading,
      activity: describeTurn(this.thread.chat.now).activity,
      isShown: this.screens > 0,
    });
    if (!isReading) this.rest();
  }

  /**
   * Nobody uses the chat. Its reply is read on, for its end to be told at once, until another chat is left in the same way: a
   * device has few connections.
   */
  private rest(): void {
    if (this.uses) return;
    if (!this.thread.reader.isReading) {
      if (!this.holders) records.delete(this.endpoints.key);
      return;
    }
    const former = lastLeft;
    lastLeft = this;
    // The user may be on the way back to that chat, whose screen shows it in the same moment.
    queueMicrotask(() => former?.stopReading());
  }

  private stopReading(): void {
    const { chat, reader } = this.thread;
    if (this.uses || lastLeft === this || !reader.isAnswered) return;
    reader.drop();
    chat.set({ status: 'ready' });
  }
}

/** The record of a chat, whoever asks for it. */
export function chatRecord(cache: QueryClient, endpoints: ChatEndpoints): ChatRecord {
  const record = records.get(endpoints.key) ?? new ChatRecord(cache, endpoints);
  records.set(endpoints.key, record);
  return record;
}
