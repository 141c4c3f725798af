import type { IMediaTaskStatus, IMediaTaskVo } from '@/api/ai-generation/media-task';

import { describeMediaTask, type MediaCard } from './media-card';
import { mediaErrorPhrase, mediaToolErrorPhrase } from './media-error';
import type { MediaPhrase } from './media-phrase';
import type { ToolPart } from '../messages/chat-message';
import { formatJson } from '../messages/display-text';
import { isRecord } from '../messages/json';
import { ABORTED } from '../messages/tool-part';

type CallStatus = 'running' | 'success' | 'partial' | 'error' | 'denied' | 'cancelled';

/** An image call as its row shows it. */
export interface GenerateImageCallView {
  status: CallStatus;
  /** The agent still writes the call. */
  writing: boolean;
  title?: string;
  /** How many images are planned. */
  count: number;
  card?: MediaCard;
  reasons: { key: string; name?: string; phrase: MediaPhrase; detail: string }[];
}

const TASK_STATUS: Record<IMediaTaskStatus, CallStatus> = {
  running: 'running',
  succeeded: 'success',
  partial_failure: 'partial',
  failed: 'error',
  cancelled: 'cancelled',
};

const membersOf = (value: unknown) => (isRecord(value) ? value : {});
const trimmed = (value: unknown) => (typeof value === 'string' && value.trim()) || undefined;

/** What is there of the plan: the input may still stream in. */
export function readGenerateImageInput(input: unknown) {
  const { description, items } = membersOf(input);
  return {
    description: trimmed(description),
    items: (Array.isArray(items) ? items : []).map((item) => {
      const { description: itemDescription, prompt } = membersOf(item);
      return { description: trimmed(itemDescription), prompt: typeof prompt === 'string' ? prompt : undefined };
    }),
  };
}

function statusWithoutTask({ state, errorText }: ToolPart, isStreaming: boolean): CallStatus {
  switch (state) {
    case undefined:
      return 'running';
    case 'output-error':
      return errorText === ABORTED ? 'cancelled' : 'error';
    case 'output-denied':
      return 'denied';
    case 'output-available':
      return 'success';
    default:
      return isStreaming ? 'running' : 'cancelled';
  }
}

function cardWithoutTask(status: CallStatus, count: number): MediaCard {
  if (status === 'success') return { head: { key: 'doneAll', params: { count } } };
  if (status !== 'error') return { head: { key: 'cancelled' }, sub: { key: 'cancelledNone' } };
  return { head: { key: 'failed', params: { count } }, sub: { key: 'failedAll', params: { count } } };
}

const taskReasons = ({ items }: IMediaTaskVo): GenerateImageCallView['reasons'] =>
  items.flatMap(({ id, status, input, error }) =>
    status === 'failed' && error
      ? [{ key: id, name: input.description, phrase: mediaErrorPhrase(error), detail: error.message }]
      : [],
  );

export function describeGenerateImageCall(call: {
  part: ToolPart;
  task?: IMediaTaskVo;
  isStreaming?: boolean;
}): GenerateImageCallView {
  const { part, task, isStreaming = false } = call;
  const { description: title, items } = readGenerateImageInput(part.input);
  const plan = { title, count: items.length || 1, writing: false, reasons: [] };
  const latest = items.findLast(({ description }) => description);
  const writingCard: MediaCard | undefined = latest && {
    head: { key: 'writingItem', params: { name: latest.description } },
    prompt: latest.prompt ?? '',
  };

  if (part.state === 'input-streaming' && isStreaming) {
    return { ...plan, status: 'running', writing: true, card: writingCard };
  }
  if (task) {
    return { ...plan, status: TASK_STATUS[task.status], card: describeMediaTask(task), reasons: taskReasons(task) };
  }
  const status = statusWithoutTask(part, isStreaming);
  const detail = status === 'error' && formatJson(part.errorText, Infinity);
  return {
    ...plan,
    status,
    card: status === 'running' ? writingCard : cardWithoutTask(status, plan.count),
    reasons: detail ? [{ key: 'tool', phrase: { key: mediaToolErrorPhrase(detail) }, detail }] : [],
  };
}
