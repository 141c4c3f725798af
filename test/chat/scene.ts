import type { ChatUIMessage } from '@/chat-core/messages/chat-message';
import { getMessageText } from '@/chat-core/messages/message-text';
import { isSendingQueuedMessage } from '@/chat-core/queue/queued-item';
import type { ChatThread } from '@/chat-core/thread/chat-thread';
import { describeTurn } from '@/chat-core/thread/turn-flags';

import { DETOURS } from './detours';
import type { Device } from './device';
import type { Dice } from './dice';
import type { Network } from './network';
import type { Chat } from '../../demo-server/chat/chats';
import { addFault, clearFaults, type Fault, loseWaitingCalls } from '../../demo-server/faults';
import { habits } from '../../demo-server/habits';

const PROMPTS = ['Say hello', 'Use your tools', '2 paragraphs', '6 paragraphs', 'Ask me a question', 'Make an error'];

const FAULTS: Record<string, (dice: Dice) => Fault> = {
  dropped: ({ roll }) => ({ afterEvents: roll(30), ending: 'drop' }),
  closed: ({ roll }) => ({ afterEvents: roll(30), ending: 'close' }),
  silent: ({ roll }) => ({ afterEvents: roll(30), ending: 'silence' }),
  unauthorized: () => ({ status: 401 }),
  'no credit': () => ({ status: 402, method: 'POST' }),
  unavailable: () => ({ status: 503 }),
  late: ({ roll }) => ({ delayMs: 100 + roll(4000) }),
  unanswered: () => ({ delayMs: 3_600_000 }),
};

let turns = 0;

/** Adds a finished turn to the chat, as if it had been there for some time. */
export function addTurn(chat: Chat): void {
  turns += 1;
  for (const role of ['user', 'assistant'] as const) {
    chat.messages.push({
      id: `${role}${turns}`,
      chatId: chat.id,
      role,
      parts: [{ type: 'text', text: `Turn ${turns}` }],
      createdTime: new Date().toISOString(),
      createdBy: role === 'user' ? chat.createdBy : 'aiRobot',
      metadata: role === 'user' ? undefined : { generation: { status: 'succeeded', finalizedAt: chat.createdTime } },
    });
  }
}

interface World {
  dice: Dice;
  network: Network;
  pass: (milliseconds: number) => Promise<void>;
  jump: (milliseconds: number) => void;
}

/** A chat on one or two devices, with everything that the user and the network may do to it. */
export class Scene {
  readonly log: string[] = [];
  readonly faults: string[] = [];
  /** The texts that the user sent, without those that they took back or that came back to them. */
  readonly said = new Set<string>();
  /** The texts that the user got back out of the queue, or because the agent had not read them, each with its id. */
  readonly back: [id: string, text: string][] = [];
  private prompts = 0;
  private pending = 0;
  /**
   * Whether a device may lack something now: what was said on another device, or from a screen that was closed, and what
   * reached the server after the client had given it up. A device has to show that at the latest when the user comes back to
   * it.
   */
  private mayHaveMissed: boolean;

  constructor(
    private readonly world: World,
    readonly chat: Chat,
    readonly devices: Device[],
  ) {
    this.mayHaveMissed = devices.length > 1;
    for (const device of devices) {
      device.onSteerLost = (text, messageId) => {
        this.log.push(`unread ${text}`);
        this.back.push([messageId, text]);
        this.said.delete(text);
      };
    }
  }

  private get thread(): ChatThread {
    return this.world.dice.pick(this.devices).thread;
  }

  say(): void {
    this.prompts += 1;
    const text = `${this.world.dice.pick(PROMPTS)} #${this.prompts}`;
    this.said.add(text);
    this.follow(
      `say ${text}`,
      this.thread.submitTurn({ parts: [{ type: 'text', text }] }).then((outcome) => {
        if (outcome !== 'sent' && outcome !== 'queued') {
          this.said.delete(text);
          this.mayHaveMissed = true;
        }
        return outcome;
      }),
    );
  }

  breakCall(): void {
    const { dice } = this.world;
    const name = dice.pick(Object.keys(FAULTS));
    const path = dice.pick([this.chat.id, '/stream', '/generation/status', '/messages']);
    this.meet(`${name} ${path}`);
    addFault({ path, ...FAULTS[name](dice) });
  }

  /** The connection falls silent, while the server goes on with the reply and with the message that waits behind it. */
  async fallSilent(): Promise<void> {
    const { dice, pass } = this.world;
    this.meet('silent');
    addFault({ path: this.chat.id, ...FAULTS.silent(dice) });
    this.say();
    this.say();
    await pass(dice.roll(10_000));
    this.takeBack();
  }

  meetDetour(): void {
    const { dice, network } = this.world;
    // No client can help it when the network says a message twice to a server that takes the second one for another.
    const names = Object.keys(DETOURS).filter((name) => !habits.again || name !== 'said twice');
    const name = dice.pick(names);
    this.meet(name);
    network.detours.push(DETOURS[name](dice, this.chat.id));
  }

  setClock(): void {
    this.meet('clock');
    this.world.jump(this.world.dice.pick([-3_600_000, -20_000, 40_000, 3_600_000]));
  }

  /** The server starts again. It has lost what was not stored yet, and nothing that was running goes on. */
  restartServer(): void {
    const { chat, said, world } = this;
    this.meet('restart');
    world.network.breakConnections();
    loseWaitingCalls();
    if (chat.reply) chat.reply.stream.isOver = true;
    const messages = chat.messages.slice(0, Math.max(0, chat.messages.length - world.dice.roll(4)));
    const last = messages.at(-1)?.metadata;
    if (last?.generation?.status === 'running') {
      last.generation = { status: 'failed', finalizedAt: new Date().toISOString() };
    }
    Object.assign(chat, { messages, queue: [], isQueuePaused: false, reply: undefined, replies: new Map() });
    chat.unread?.splice(0);
    const texts = messages.map((message) => getMessageText(message as ChatUIMessage));
    for (const text of said) if (!texts.includes(text)) said.delete(text);
    this.mayHaveMissed = true;
  }

  loadOlder(): void {
    this.follow('load older', this.thread.loadOlderMessages());
  }

  /** The user says something on a device that is not part of this scene. */
  goOnElsewhere(): void {
    const { chat } = this;
    if (chat.reply && !chat.reply.isOver) return;
    this.log.push('elsewhere');
    for (let left = 1 + this.world.dice.roll(5); left > 0; left -= 1) addTurn(chat);
    this.mayHaveMissed = true;
  }

  stop(): void {
    this.follow('stop', this.thread.stop());
  }

  /** Asks for a reply again, in the cases where the screen offers that: after a reply that failed or never came. */
  retry(): void {
    const { chat, sender } = this.thread;
    const { isTurnBusy } = describeTurn(chat.now);
    const last = chat.now.messages.at(-1);
    const isLost = last?.role === 'user' || last?.metadata?.generation?.status === 'failed';
    if (isLost && !isTurnBusy) this.follow('retry', sender.regenerate());
  }

  /** The screen offers this only while a reply runs. */
  steer(): void {
    const { chat, queue, history } = this.thread;
    const [next] = history.store.getState().queuedMessages;
    if (next && describeTurn(chat.now).isTurnBusy) this.follow(`steer ${getMessageText(next)}`, queue.steer(next.id));
  }

  /** On a slow line, the user goes on before it is known whether the reply has taken a message in. */
  async steerInHaste(): Promise<void> {
    const { chat, devices, world } = this;
    // Such a server may get the message from two people, and no client can help that.
    if (habits.again && devices.length > 1) return;
    const { dice, network, pass } = world;
    const answer = dice.pick(['late answer', 'lost answer']);
    this.meet(answer);
    this.say();
    this.say();
    await pass(dice.roll(1000));
    network.detours.push(DETOURS[answer](dice, chat.id));
    this.steer();
    for (let left = 1 + dice.roll(2); left > 0; left -= 1) {
      await pass(dice.roll(dice.pick([30, 300, 3000])));
      dice.pick([this.stop, this.takeBack]).call(this);
    }
  }

  /** The screen offers this once the server has the message. */
  takeBack(): void {
    const { queue, history } = this.thread;
    const last = history.store.getState().queuedMessages.findLast((row) => !isSendingQueuedMessage(row));
    if (!last) return;
    const text = getMessageText(last);
    this.said.delete(text);
    const removal = queue.remove(last.id).then((isRemoved) => {
      // A late list may offer it again.
      if (isRemoved && !this.back.some(([id]) => id === last.id)) this.back.push([last.id, text]);
      return isRemoved;
    });
    this.follow(`take back ${text}`, removal);
  }

  resumeQueue(): void {
    this.follow('resume the queue', this.thread.queue.resume());
  }

  async goOffline(): Promise<void> {
    const { dice, network, pass } = this.world;
    this.meet('offline');
    network.goDown();
    this.devices.forEach((device) => device.connectivity.set(false));
    if (dice.roll(3) === 0) this.say();
    await pass(dice.roll(20_000));
    network.isUp = true;
    this.devices.forEach((device) => device.connectivity.set(true));
  }

  changeNetwork(): void {
    this.meet('other network');
    this.world.network.breakConnections();
  }

  async goToBackground(): Promise<void> {
    this.meet('background');
    const device = this.world.dice.pick(this.devices);
    device.visibility.set(false);
    this.world.network.breakConnections();
    await this.world.pass(60_000);
    device.visibility.set(true);
  }

  async reopen(): Promise<void> {
    this.meet('reopened');
    this.mayHaveMissed ||= this.pending > 0;
    const device = this.world.dice.pick(this.devices);
    // The next screen does not know what this one has put into the reply.
    for (const { text } of device.thread.queue.steered) this.said.delete(text);
    device.close();
    await this.world.pass(this.world.dice.roll(3000));
    device.open();
  }

  /** Ends all faults, and answers every question of the agent. */
  async calmDown(): Promise<void> {
    const { chat, devices, world } = this;
    clearFaults();
    world.network.detours = [];
    this.log.push('calm');
    for (let round = 0; round < 12; round += 1) {
      await world.pass(10_000);
      if (chat.reply?.isWaitingOnUser) this.answer(chat.reply.message as ChatUIMessage);
      else if (chat.isQueuePaused && chat.queue.length) this.resumeQueue();
    }
    if (this.mayHaveMissed) devices.forEach((device) => device.visibility.set(true));
    await world.pass(10_000);
  }

  /**
   * Sends a message from each device in turn. The others have to show it when they send one themselves, not only at the end of
   * a reply.
   */
  async takeTurns(): Promise<void> {
    for (const { thread } of this.devices) {
      await this.world.pass(10_000);
      this.follow('take turns', thread.submitTurn({ parts: [{ type: 'text', text: '2 paragraphs' }] }));
    }
    await this.world.pass(300);
  }

  private answer({ parts }: ChatUIMessage): void {
    const { toolCallId, callProviderMetadata } = parts.at(-1) as any;
    const { gateId } = callProviderMetadata.pi;
    this.follow('answer', this.thread.submitToolOutput({ toolCallId, gateId, updatedInput: { answers: {} } }));
  }

  private meet(fault: string): void {
    this.faults.push(fault.split(' /')[0].replace(` ${this.chat.id}`, ''));
    this.log.push(`! ${fault}`);
  }

  private async follow(name: string, work: Promise<unknown>): Promise<void> {
    this.log.push(name);
    this.pending += 1;
    const outcome = await work.catch((error: Error) => error);
    this.pending -= 1;
    this.log.push(`  ${name}: ${String(outcome)}`);
  }
}
