import { generateId } from 'ai';

import { readQueueAck, type QueueAck } from '@/api/chat/queue-ack';
import { HttpErrorCode } from '@/core/http-error';

import type { ChatStore } from './chat-state';
import type { ChatThreadOptions } from './chat-thread-options';
import { describeError, isCreditError } from './describe-error';
import { ReplyFailure, type OpenReply } from './read-reply';
import { toError, type PostRequest, type Reading, type ReplyReader } from './reply-reader';
import { parseStructuredError } from '../errors/structured-error';
import type { ChatHistory } from '../history/chat-history';
import { findLateReplies, findUnsavedTurn, hasError, isUnconfirmed } from '../history/message-page';
import type { ChatUIMessage } from '../messages/chat-message';
import { deliver, isMessageRefusal } from '../queue/deliver';
import type { SendQueue } from '../queue/send-queue';
import type { SendMessage, SendResult } from '../queue/submit-chat-turn';
import type { ProbeReason } from '../resume/probe-reason';
import type { ReplyWatch } from '../resume/reply-watch';
import type { ChatPlatform } from '../transport/chat-platform';

/** How often a message is sent that the server takes and then loses. */
const MAX_SAYINGS = 3;

/** How many probes may miss a finished reply before it counts as lost. */
const MAX_VAIN_PROBES = 3;

interface SenderHost {
  chat: ChatStore;
  history: ChatHistory;
  reader: ReplyReader;
  queue: SendQueue;
  watch: ReplyWatch;
  platform: ChatPlatform;
  getOptions: () => ChatThreadOptions;
  /** The screen still shows the chat. */
  isOpen: () => boolean;
}

/** What the user said last, until the server lists it. */
interface Saying {
  message: ChatUIMessage;
  body?: object;
  /** How often it was said: 0 until the server has taken it. */
  times: number;
}

const ignore = () => {};

const isNotFound = ({ message }: Error) => parseStructuredError(message)?.code === HttpErrorCode.NOT_FOUND;

/**
 * Brings what the user says to the server. A message stands in the thread from the press on; when it can't be brought
 * there, it leaves the thread and goes back to the user.
 */
export class PromptSender {
  private said?: Saying;
  /** The last reply that the server did not list, and how many probes, some seconds apart, have not found its end there. */
  private missed = { replyId: '', probes: 0 };

  constructor(private readonly host: SenderHost) {}

  /** Settles once the reply has been read, or the message was not taken. */
  send: SendMessage = async ({ id = generateId(), parts }, { body } = {}, { onAccepted } = {}) => {
    this.host.getOptions().onSendGesture?.();
    // However often the last reply was looked for in vain, the next one is looked for anew.
    this.host.watch.resetAttempts();
    this.said = { message: { id, role: 'user', parts }, body, times: 0 };
    return this.say(this.said, onAccepted);
  };

  /** Asks for the last reply again, unless one is on its way or more was said meanwhile. Rejects when the server refuses. */
  regenerate = async (): Promise<void> => {
    const { chat, history, reader } = this.host;
    const findPrompt = () => chat.now.messages.findLast(({ role }) => role === 'user');
    const prompt = findPrompt();
    await history.refreshMessages().catch(ignore);
    if (reader.isReading || !prompt || prompt.id !== findPrompt()?.id) return;
    const end = chat.now.messages.findIndex(({ id }) => id === prompt.id) + 1;
    const replaced = chat.now.messages.slice(end);
    history.note(...replaced.map(({ id }) => id));
    chat.setMessages((held) => held.slice(0, end));
    const { messages } = chat.now;
    await this.ask((reading) =>
      reader.post(reading, { messages, trigger: 'regenerate-message' }).catch((refusal: Error) => {
        // The server never had the prompt, or has lost it.
        if (!isNotFound(refusal)) throw refusal;
        return reader.post(reading, { messages, trigger: 'submit-message' });
      }),
    ).catch((refusal) => {
      chat.setMessages((held) => [...held, ...replaced]);
      throw refusal;
    });
  };

  /** Goes on with a reply whose tools have the user's consent. */
  goOn = (reply: ChatUIMessage): Promise<void> => {
    const { chat, reader } = this.host;
    const request: PostRequest = { trigger: 'submit-message', messages: chat.now.messages, messageId: reply.id };
    // The reply goes on, so the end that it had does not count any more.
    const open = { ...reply, metadata: { ...reply.metadata, generation: undefined } };
    return this.ask((reading) => reader.post(reading, request), open);
  };

  /** The user does not want the reply any more. */
  forget(): void {
    this.said = undefined;
  }

  /**
   * The server has lost what it had taken. That is said again, unless the user has stopped the reply to it. Where that would
   * bring the same once more, it stays as it is, for the user to decide.
   */
  mendLoss(reason: ProbeReason, lastReplyId?: string): void {
    const { chat, history } = this.host;
    const { said } = this;
    if (history.store.getState().isBehind) return;
    this.checkLastReply(reason, lastReplyId);
    const turn = findUnsavedTurn(chat.now.messages);
    const [prompt] = turn;
    if (!prompt || history.hostIds.has(prompt.id)) return;
    const isWanted = said?.message.id === prompt.id;
    // The server can't have lost what it has yet to take.
    if (isWanted && (!said.times || said.times >= MAX_SAYINGS || turn.some(hasError))) return;
    if (isWanted) void this.sayAgain(said, turn);
    else this.takeOut(turn);
  }

  private async sayAgain(saying: Saying, turn: ChatUIMessage[]): Promise<void> {
    const { history, reader } = this.host;
    const { times } = saying;
    const isThere = await history.hasFarBack(saying.message.id).catch(() => undefined);
    if (this.said !== saying || saying.times !== times || reader.isReading) return;
    // The next probe asks again.
    if (isThere === undefined) return history.note();
    this.takeOut(turn);
    if (!isThere) await this.say(saying);
  }

  /**
   * A finished reply that the server does not list stays at first: the server may note it late, or the answer be an old one
   * from a cache. It is lost once several probes have missed it, and the server names another reply as its last or none.
   */
  private checkLastReply(reason: ProbeReason, lastReplyId?: string): void {
    const { chat, history } = this.host;
    const { messages, generationActivityState } = chat.now;
    const reply = messages.findLast(({ role }) => role === 'assistant');
    if (!reply || !isUnconfirmed(reply)) return;
    if (this.missed.replyId !== reply.id) this.missed = { replyId: reply.id, probes: 0 };
    // Other probes may follow closely one after the other.
    if (reason === 'idle') this.missed.probes += 1;
    if (this.missed.probes < MAX_VAIN_PROBES) return history.note();
    const isKnown = lastReplyId ? reply.id === lastReplyId : generationActivityState !== 'none';
    if (isKnown) return;
    this.takeOut(findLateReplies(messages, history.store.getState().messages));
  }

  private takeOut(lost: ChatUIMessage[]): void {
    this.host.chat.setMessages((held) => held.filter((message) => !lost.includes(message)));
  }

  private async say(saying: Saying, onAccepted = ignore): Promise<SendResult> {
    const { chat, history, reader, platform, getOptions } = this.host;
    const { message, body } = saying;
    chat.setMessages((held) => [...held.filter(({ id }) => id !== message.id), message]);
    const reading = reader.begin();
    let reply: OpenReply | undefined;
    try {
      reply = await deliver({
        post: () => reader.post(reading, { trigger: 'submit-message', messages: [message], body }),
        hasArrived: () => history.hasArrived(message.id),
        isOnline: platform.isOnline,
        isGivenUp: () => reading.stopping.signal.aborted,
      });
      const { first } = reply ?? {};
      // Behind an error the server may have no such message: then that was its refusal.
      if (first?.type === 'error' && !(await history.hasArrived(message.id).catch(() => true))) {
        throw new ReplyFailure(first.errorText);
      }
    } catch (error) {
      // No composer waits for what the server has taken before: it stays, as after any reply that was lost.
      if (!saying.times) return this.takeBack(reading, message, toError(error));
    }
    saying.times += 1;
    history.note(message.id);
    onAccepted();
    getOptions().onSendAccepted?.();
    const queued = reply && readQueueAck(reply.first);
    if (queued) return this.moveToQueue(reading, message, queued);
    // The message was taken into a running reply. If the newest page lacks the message, it stands before that page, and is not
    // lost.
    if (reply?.first.type === 'data-steer-ack') this.said = undefined;
    chat.changeMessage(message.id, (held) => ({ ...held, createdAt: held.createdAt ?? new Date().toISOString() }));
    await reader.follow(reading, reply);
    return {};
  }

  /** The server did not take the message: the thread is as it was before. */
  private takeBack(reading: Reading, message: ChatUIMessage, error: Error): SendResult {
    const { chat, getOptions, isOpen } = this.host;
    const isWanted = this.said?.message === message;
    if (isWanted) this.said = undefined;
    chat.setMessages((held) => held.filter(({ id }) => id !== message.id));
    this.endWithoutReply(reading);
    if (!isOpen() || !isWanted) return { staleSend: true };
    const info = describeError(error, getOptions());
    if (info?.activeRunBusy) return { activeRunBusy: info };
    if (!info || !isCreditError(info)) return { refused: true, reason: info };
    getOptions().onCreditRejected?.(info, true);
    return { creditRejected: info };
  }

  private moveToQueue(reading: Reading, message: ChatUIMessage, queued: QueueAck): SendResult {
    const { chat, history, reader, queue, watch } = this.host;
    this.said = undefined;
    chat.setMessages((held) => held.filter(({ id }) => id !== message.id));
    history.placeQueued(message).confirm();
    queue.syncFromAck(queued);
    if (reader.end(reading)) chat.set({ status: 'ready' });
    watch.startProbe('queue-drain');
    return { queued };
  }

  private async ask(post: (reading: Reading) => Promise<OpenReply>, copy?: ChatUIMessage): Promise<void> {
    const { history, reader } = this.host;
    const reading = reader.begin(copy);
    const reply = await post(reading).catch((error) => {
      if (!isMessageRefusal(error)) return undefined;
      this.endWithoutReply(reading);
      throw error;
    });
    // A page that was asked for before may have the end that the reply had then.
    history.note(reading.message.id);
    await reader.follow(reading, reply);
  }

  /** No reply came of it, as far as is known. It may still reach the server. */
  private endWithoutReply(reading: Reading): void {
    const { chat, history, reader } = this.host;
    history.note();
    if (reader.end(reading)) chat.set({ status: 'ready', generationActivityState: 'none' });
  }
}
