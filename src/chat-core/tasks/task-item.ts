import { filledText, isRecord } from '../messages/json';

export type TaskStatus = 'pending' | 'in_progress' | 'completed';

export interface TaskProgressItem {
  /** Missing until the server has answered the task's creation, and on entries of a plain to-do list. */
  id?: string;
  content: string;
  status: TaskStatus;
  /** Shown in place of the content while the task is in progress. */
  activeForm?: string;
  /** The task was there before the message. */
  carriedOver?: boolean;
}

const STATUSES = new Map<unknown, TaskStatus>([
  ['pending', 'pending'],
  ['in_progress', 'in_progress'],
  ['running', 'in_progress'],
  ['completed', 'completed'],
]);

export const toTaskStatus = (value: unknown): TaskStatus | undefined => STATUSES.get(value);

/** Nothing for a task without a text or a known status. */
export function toTaskItem(task: unknown): TaskProgressItem | undefined {
  if (!isRecord(task)) return undefined;
  const content = filledText(task.content) ?? filledText(task.subject);
  const status = toTaskStatus(task.status);
  if (!content || !status) return undefined;
  return {
    id: filledText(task.id) ?? filledText(task.taskId),
    content,
    status,
    activeForm: filledText(task.activeForm),
  };
}
