import { readCreatedTaskId, readTaskChange, type TaskChange, type TaskPatch } from './task-change';
import type { TaskProgressItem } from './task-item';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { getToolPartInfo, isToolLikePart, isToolPart, resolveToolName } from '../messages/tool-part';

export type { TaskProgressItem } from './task-item';

const TASK_TOOLS = new Set(['TaskCreate', 'TaskGet', 'TaskUpdate', 'TaskList', 'TodoWrite']);

/** Whether the part changes the task list. */
export const isTaskProgressToolPart = (part: ChatPart): boolean =>
  isToolPart(part) && TASK_TOOLS.has(resolveToolName(part)!);

export const isTaskProgressSourcePart = isTaskProgressToolPart;

/** Whether the part stands behind the task list and needs no row of its own. Dynamic calls count here. */
export const isTaskProgressPart = (part: ChatPart): boolean =>
  isToolLikePart(part) && TASK_TOOLS.has(getToolPartInfo(part).toolName);

/** Folds the task calls of one message, in their order, into the list that they leave. */
export class TaskProgressAccumulator {
  /** The tasks. The key is the call that created the task, or else its id, or else its text. */
  private items = new Map<string, TaskProgressItem>();
  private keys = new Map<string, string>();
  /** What was said about tasks whose text is not known yet. */
  private waiting = new Map<string, TaskPatch>();
  private createdIds = new Set<string>();
  private hasTaskCalls = false;

  /** The list after this part, or null when it is empty. */
  add(part: ChatPart): TaskProgressItem[] | null {
    if (part.type !== 'tool-TodoWrite') this.hasTaskCalls = true;
    const createdId = readCreatedTaskId(part);
    if (createdId) this.createdIds.add(createdId);
    const change = readTaskChange(part);
    if (change) this.apply(change);
    return this.items.size ? Array.from(this.items.values(), (item) => this.mark(item)) : null;
  }

  private mark(item: TaskProgressItem): TaskProgressItem {
    const isForeign = this.hasTaskCalls && item.id !== undefined && !this.createdIds.has(item.id);
    return isForeign ? { ...item, carriedOver: true } : item;
  }

  private apply(change: TaskChange) {
    switch (change.kind) {
      case 'snapshot':
        this.keys.clear();
        this.waiting.clear();
        this.items = new Map(change.items.map((item) => [item.id ?? item.content, item]));
        break;
      case 'create':
        this.items.set(change.key, { ...this.items.get(change.key), ...change.item });
        break;
      case 'delete':
        this.items.delete(this.keys.get(change.id) ?? change.id);
        this.keys.delete(change.id);
        this.waiting.delete(change.id);
        break;
      case 'patch':
        this.patch(change.id, change.patch, change.key ?? this.keys.get(change.id) ?? change.id);
    }
  }

  private patch(id: string, patch: TaskPatch, key: string) {
    const item = this.items.get(key);
    const waiting = this.waiting.get(id);
    const content = patch.content ?? item?.content;
    if (!content) {
      const { status = waiting?.status, activeForm = waiting?.activeForm } = patch;
      this.waiting.set(id, { status, activeForm });
      return;
    }
    // A creation always says "pending": what was heard of the task before is newer than that.
    const status = (waiting ?? patch).status ?? item?.status ?? 'pending';
    const activeForm = waiting?.activeForm ?? patch.activeForm ?? item?.activeForm;
    this.items.set(key, { id, content, status, activeForm });
    this.keys.set(id, key);
    this.waiting.delete(id);
  }
}

export const createTaskProgressAccumulator = () => new TaskProgressAccumulator();

export const extractTaskProgressItems = (part: ChatPart): TaskProgressItem[] | null =>
  createTaskProgressAccumulator().add(part);

export function extractTaskProgressItemsFromParts(parts: ChatPart[]): TaskProgressItem[] | null {
  const tasks = createTaskProgressAccumulator();
  return (
    parts
      .filter(isTaskProgressSourcePart)
      .map((part) => tasks.add(part))
      .at(-1) ?? null
  );
}

export const extractTaskProgress = (message?: ChatUIMessage | null): TaskProgressItem[] | null =>
  message ? extractTaskProgressItemsFromParts(message.parts) : null;
