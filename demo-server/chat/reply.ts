import type { UIMessageChunk } from 'ai';

import type { IStoredChatMessage } from '@/api/chat/get-chat-messages';
import type { IUpdateToolOutputRo } from '@/api/chat/update-tool-output';
import { generateChatMessageId } from '@/core/id';
import { getRandomString } from '@/core/random';

import { takeTime } from './pace';
import { ReplyStream } from './reply-stream';

type Outcome = { output: unknown } | { errorText: string };

interface ToolCall {
  type: `tool-${string}`;
  toolCallId: string;
  state: 'input-available' | 'output-available' | 'output-error' | 'output-denied';
  input: Record<string, unknown>;
  callProviderMetadata?: { pi: { gateId: string; timeoutMs?: number; expiresAt?: number } };
}

/** What the user has answered, by question or as the outcome of a request. */
export type Answers = Record<string, unknown>;

interface Gate {
  call: ToolCall;
  close: (answers?: Answers) => void;
}

/** What the agent does for one prompt, step by step. */
export type Script = (reply: Reply, prompt: string) => Promise<void>;

/** Ends a reply as a failure that the client has words for. */
export class ReplyError extends Error {
  constructor(
    readonly code: string,
    message: string,
  ) {
    super(message);
  }
}

/**
 * A reply under way: whatever the agent does goes into the stream and into the stored message.
 * The stored message holds whole parts only, so that a stream can go on right behind them.
 */
export class Reply {
  readonly message: IStoredChatMessage;
  readonly stream: ReplyStream;
  /** The reply takes no time until the agent asks the user something. */
  isHurried = false;
  private readonly startedAt = Date.now();
  private readonly calls: ToolCall[] = [];
  private steering: string[] = [];
  private gate?: Gate;
  /** Ends the part that is being streamed and stores it. */
  private completePart?: () => void;
  /** The text that is being streamed, as far as it is written. */
  private halfPart?: { type: string; text: string; state: 'streaming' };

  constructor(
    chatId: string,
    agentId: string,
    /** Called when the agent has read all that it was told meanwhile. */
    private readonly onRead: () => void,
  ) {
    const id = generateChatMessageId();
    const createdTime = new Date(this.startedAt).toISOString();
    this.stream = new ReplyStream(id);
    this.message = { id, chatId, role: 'assistant', parts: [], createdTime, createdBy: agentId };
    this.message.metadata = { generation: { status: 'running' } };
  }

  get isOver() {
    return this.stream.isOver;
  }

  get isWaitingOnUser() {
    return this.gate !== undefined;
  }

  async run(script: Script, prompt: string) {
    const messageMetadata = { generation: { status: 'running' } };
    this.stream.push({ type: 'start', messageId: this.message.id, messageMetadata });
    this.startStep();
    try {
      await script(this, prompt);
      while (this.steering.length) {
        const wish = this.steering.at(-1);
        this.startStep();
        await this.write(`Taken into account: ${wish}`);
      }
      this.finish();
    } catch (error) {
      if (!this.isOver) this.fail(error instanceof ReplyError ? error : new ReplyError('unknown', String(error)));
    }
  }

  async write(text: string, type: 'text' | 'reasoning' = 'text') {
    const id = getRandomString(8);
    await this.takeTime();
    this.stream.push({ type: `${type}-start`, id });
    const part = { type, text: '', state: 'streaming' as const };
    this.halfPart = part;
    this.completePart = () => {
      this.halfPart = undefined;
      this.stream.push({ type: `${type}-end`, id });
      this.store({ ...part, state: 'done' });
    };
    for (const delta of text.match(/\s*\S+\s*$|\s*\S+/g) ?? []) {
      await this.takeTime();
      this.stream.push({ type: `${type}-delta`, id, delta });
      part.text += delta;
    }
    this.endPart();
  }

  /** The stored message with what is there of the part that is being streamed. */
  withHalfPart(): IStoredChatMessage {
    const { message, halfPart, stream } = this;
    if (!halfPart) return message;
    const metadata = { generation: { status: 'running' as const, resumeAfterSeq: stream.lastSeq } };
    return { ...message, parts: [...message.parts, { ...halfPart }], metadata };
  }

  async add(type: `data-${string}`, data: object) {
    await this.takeTime();
    this.stream.push({ type, data });
    this.store({ type, data });
  }

  /** Runs a tool and gives the id of the call. The next step of the agent begins with its result. */
  async call(toolName: string, input: ToolCall['input'], outcome: Outcome): Promise<string> {
    const call = await this.beginCall(toolName, input);
    await this.takeTime();
    this.endCall(call, outcome);
    this.startStep();
    return call.toolCallId;
  }

  /** Asks the user and waits. Nothing when they said something else instead, or let the time run out. */
  async ask(toolName: string, input: ToolCall['input'], timeoutMs?: number): Promise<Answers | undefined> {
    const deadline = timeoutMs && { timeoutMs, expiresAt: Date.now() + timeoutMs };
    const call = await this.beginCall(toolName, input, { gateId: getRandomString(16), ...deadline });
    this.isHurried = false;
    const timeout = timeoutMs && setTimeout(() => this.expire(call, timeoutMs), timeoutMs).unref();
    const answers = await new Promise<Answers | undefined>((close) => (this.gate = { call, close }));
    if (timeout) clearTimeout(timeout);
    this.startStep();
    return answers;
  }

  /** False when the call does not wait for an answer. */
  answer({ toolCallId, gateId, output, updatedInput }: IUpdateToolOutputRo): boolean {
    const { call } = this.gate ?? {};
    const isMeant = call?.toolCallId === toolCallId && (!gateId || gateId === call.callProviderMetadata?.pi.gateId);
    if (!isMeant) return false;
    call.input = { ...call.input, ...updatedInput };
    this.announceCall(call);
    const answers = (updatedInput?.answers ?? output ?? {}) as Answers;
    this.closeGate(output ?? { answers }, answers);
    return true;
  }

  private expire(call: ToolCall, timeoutMs: number) {
    if (this.gate?.call === call) this.closeGate({ answers: {}, cancelled: true, timedOut: true, timeoutMs });
  }

  private closeGate(output: unknown, answers?: Answers) {
    const { call, close } = this.gate!;
    this.gate = undefined;
    this.endCall(call, { output });
    close(answers);
  }

  /** The agent hears of it at its next step, at once when it waits for the user. */
  steer(text: string) {
    this.steering.push(text);
    if (!this.gate) return;
    const { call, close } = this.gate;
    this.gate = undefined;
    call.state = 'output-denied';
    this.stream.push({ type: 'tool-output-denied', toolCallId: call.toolCallId });
    this.store();
    close();
  }

  stop() {
    this.gate = undefined;
    this.endPart();
    for (const call of this.calls) if (call.state === 'input-available') this.endCall(call, { errorText: 'aborted' });
    this.finish();
  }

  private async takeTime() {
    if (!this.isHurried) await takeTime();
    this.throwIfStopped();
  }

  private throwIfStopped() {
    if (this.isOver) throw new Error('The reply was stopped');
  }

  private store(part?: object) {
    if (part) this.message.parts.push(part);
    this.message.metadata = { generation: { status: 'running', resumeAfterSeq: this.stream.lastSeq } };
  }

  private endPart() {
    this.completePart?.();
    this.completePart = undefined;
  }

  private startStep() {
    this.throwIfStopped();
    this.stream.push({ type: 'start-step' });
    this.store({ type: 'step-start' });
    for (const text of this.steering.splice(0)) {
      const part = { type: 'data-conversation-input', data: { mode: 'steer', text } } as const;
      this.stream.push(part);
      this.store(part);
    }
    this.onRead();
  }

  private async beginCall(
    toolName: string,
    input: ToolCall['input'],
    pi?: NonNullable<ToolCall['callProviderMetadata']>['pi'],
  ) {
    const toolCallId = `call_${getRandomString(16)}`;
    const call: ToolCall = { type: `tool-${toolName}`, toolCallId, state: 'input-available', input };
    if (pi) call.callProviderMetadata = { pi };
    await this.takeTime();
    this.stream.push({ type: 'tool-input-start', toolCallId, toolName });
    this.completePart = () => {
      this.announceCall(call);
      this.calls.push(call);
      this.store(call);
    };
    for (const inputTextDelta of JSON.stringify(input).match(/[^]{1,40}/g) ?? []) {
      await this.takeTime();
      this.stream.push({ type: 'tool-input-delta', toolCallId, inputTextDelta });
    }
    this.endPart();
    return call;
  }

  private announceCall({ type, toolCallId, input, callProviderMetadata: providerMetadata }: ToolCall) {
    const toolName = type.slice('tool-'.length);
    this.stream.push({
      type: 'tool-input-available',
      toolCallId,
      toolName,
      input: structuredClone(input),
      providerMetadata,
    });
  }

  private endCall(call: ToolCall, outcome: Outcome) {
    const { toolCallId } = call;
    const isDone = 'output' in outcome;
    const event: UIMessageChunk = isDone
      ? { type: 'tool-output-available', toolCallId, output: outcome.output }
      : { type: 'tool-output-error', toolCallId, errorText: outcome.errorText };
    this.stream.push(event);
    Object.assign(call, outcome, { state: isDone ? 'output-available' : 'output-error' });
    this.store();
  }

  private finish() {
    const messageMetadata = {
      generation: { status: 'succeeded' as const, finalizedAt: new Date().toISOString() },
      timeCost: Date.now() - this.startedAt,
      usage: { credit: Math.ceil(this.stream.lastSeq / 10) / 10 },
    };
    this.message.metadata = messageMetadata;
    this.stream.push({ type: 'finish', messageMetadata });
    this.stream.end();
  }

  private fail({ code, message }: ReplyError) {
    this.endPart();
    const errorInfo = { title: 'The reply failed', description: message, code };
    this.message.parts.push({ type: 'data-error', data: { errorInfo } });
    this.message.metadata = { generation: { status: 'failed', finalizedAt: new Date().toISOString() } };
    this.stream.push({ type: 'error', errorText: JSON.stringify({ code, message }) });
    this.stream.end();
  }
}
