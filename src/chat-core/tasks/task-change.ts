import { toTaskItem, toTaskStatus, type TaskProgressItem, type TaskStatus } from './task-item';
import type { ChatPart } from '../messages/chat-message';
import { filledText, isRecord, tryParseJSON, type JsonRecord } from '../messages/json';
import { getPartState, isToolPart } from '../messages/tool-part';

export interface TaskPatch {
  content?: string;
  status?: TaskStatus;
  activeForm?: string;
}

/** What one tool call does to the task list. A `key` is the place of a new task: the id of the call that creates it. */
export type TaskChange =
  | { kind: 'snapshot'; items: TaskProgressItem[] }
  | { kind: 'create'; key: string; item: TaskProgressItem }
  | { kind: 'patch'; id: string; key?: string; patch: TaskPatch }
  | { kind: 'delete'; id: string };

/** Leaves out broken tasks. A list of nothing but broken ones is no snapshot. */
function toSnapshot(tasks: unknown): TaskChange | undefined {
  if (!Array.isArray(tasks)) return undefined;
  const items = tasks.map(toTaskItem).filter((item) => item !== undefined);
  return items.length || !tasks.length ? { kind: 'snapshot', items } : undefined;
}

/** The server may send its whole list along with the answer to any task call. */
function readTaskState({ taskState }: JsonRecord): TaskChange | undefined {
  if (!isRecord(taskState) || !Array.isArray(taskState.tasks)) return undefined;
  const { tasks, nextId } = taskState;
  const isSound = Number.isSafeInteger(nextId) && Number(nextId) > 0 && tasks.every((task) => toTaskItem(task)?.id);
  return isSound ? toSnapshot(tasks) : undefined;
}

const idOfTask = ({ task }: JsonRecord) => (isRecord(task) ? filledText(task.id) : undefined);

function readCreation(key: string, input: JsonRecord, output: JsonRecord): TaskChange | undefined {
  const content = filledText(input.subject) ?? filledText(input.description);
  if (!content) return undefined;
  const item = { content, status: 'pending' as const, activeForm: filledText(input.activeForm) };
  const id = idOfTask(output);
  return id ? { kind: 'patch', id, key, patch: item } : { kind: 'create', key, item };
}

function readUpdate(input: JsonRecord, output: JsonRecord): TaskChange | undefined {
  const id = filledText(input.taskId) ?? filledText(output.taskId);
  if (!id || output.success === false) return undefined;
  if (input.status === 'deleted') return { kind: 'delete', id };
  const changedTo = isRecord(output.statusChange) ? output.statusChange.to : undefined;
  const status = toTaskStatus(input.status) ?? toTaskStatus(changedTo);
  return {
    kind: 'patch',
    id,
    patch: { content: filledText(input.subject), status, activeForm: filledText(input.activeForm) },
  };
}

export function readTaskChange(part: ChatPart): TaskChange | undefined {
  const call = getPartState(part);
  if (!call || !isToolPart(part)) return undefined;
  const input = tryParseJSON(call.input) ?? {};
  const output = tryParseJSON(call.output) ?? {};
  // A to-do list is what the agent wrote down, whatever became of the call.
  if (part.type === 'tool-TodoWrite') return toSnapshot(input.todos);
  if (call.hasError || call.isDenied || call.isAborted) return undefined;
  const state = call.isComplete ? readTaskState(output) : undefined;
  if (state) return state;
  if (part.type === 'tool-TaskCreate') return readCreation(part.toolCallId, input, output);
  if (part.type === 'tool-TaskUpdate') return readUpdate(input, output);
  return part.type === 'tool-TaskList' ? toSnapshot(output.tasks) : undefined;
}

/** The id of the task that the call created. */
export function readCreatedTaskId(part: ChatPart): string | undefined {
  const call = part.type === 'tool-TaskCreate' ? getPartState(part) : null;
  return call && !call.hasError ? idOfTask(tryParseJSON(call.output) ?? {}) : undefined;
}
