import { collectBlocks } from './message-blocks';
import { collectResourceCards, type ResourceCards } from './resource-cards';
import type { TimelineBlock } from './timeline-block';
import { NO_MEDIA_TASKS, type MediaTasks } from './tool-row';
import { dedupePresentedFiles, type PresentedFile } from '../files/presented-file';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { DATA_PART_USES } from '../messages/data-parts';
import { messageStage, type MessageStage } from '../messages/message-stage';
import { extractTaskProgress, type TaskProgressItem } from '../tasks/task-progress';

export interface TimelineOptions {
  /** The message still streams. */
  active?: boolean;
  /** "inline" shows every stretch of reasoning where it stood. */
  reasoning?: 'inline' | 'trailing';
  /** "inline" shows the message's files in a last block. */
  files?: 'inline' | 'none';
  /** The latest state of image generations, by task id. */
  mediaTasks?: MediaTasks;
  /** Called with the type of each data part that this version doesn't know. */
  onUnrenderedPart?: (type: string) => void;
}

export interface MessageTimeline extends ResourceCards {
  blocks: TimelineBlock[];
  tasks: TaskProgressItem[] | null;
  /** All that the message presents or generated. */
  files: PresentedFile[];
  /** The last reasoning. */
  reasoning?: { index: number; text: string; streaming: boolean };
  stage: MessageStage;
}

function findLastReasoning(parts: ChatPart[]): MessageTimeline['reasoning'] {
  const index = parts.findLastIndex(({ type }) => type === 'reasoning');
  const part = parts[index];
  return part?.type === 'reasoning' ? { index, text: part.text, streaming: part.state === 'streaming' } : undefined;
}

function collectFiles(blocks: TimelineBlock[]): PresentedFile[] {
  const rows = blocks.flatMap((block) => (block.kind === 'tools' ? block.tools : []));
  return dedupePresentedFiles([
    ...rows.flatMap(({ presented = [] }) => presented),
    ...rows.flatMap(({ generated = [] }) => generated),
  ]);
}

/** The types of the data parts that a newer server sends and this version leaves out. */
export const findUnrenderedParts = (parts: ChatPart[]): string[] =>
  parts.map(({ type }) => type).filter((type) => type.startsWith('data-') && !DATA_PART_USES.has(type));

type BuildOptions = Required<Omit<TimelineOptions, 'onUnrenderedPart'>>;

function build(message: ChatUIMessage, { active, reasoning, files: place, mediaTasks }: BuildOptions): MessageTimeline {
  const { id, parts } = message;
  const blocks = collectBlocks(message, { active, mediaTasks, inlineReasoning: reasoning === 'inline' });
  const files = collectFiles(blocks);
  if (files.length && place === 'inline') blocks.push({ kind: 'files', key: `${id}-files`, files });
  return {
    blocks,
    tasks: extractTaskProgress(message),
    files,
    reasoning: findLastReasoning(parts),
    stage: messageStage(message),
    ...collectResourceCards(parts),
  };
}

/** The last build of each message: while one reply streams, all others in the chat stay as they are. */
const builds = new WeakMap<ChatUIMessage, BuildOptions & { baseId: string; timeline: MessageTimeline }>();

/** All that a screen draws of one reply. A changed message has to be a new object. */
export function buildTimeline(message: ChatUIMessage, baseId: string, options: TimelineOptions = {}): MessageTimeline {
  const { active = false, reasoning = 'inline', files = 'inline', mediaTasks = NO_MEDIA_TASKS } = options;
  const { onUnrenderedPart } = options;
  if (onUnrenderedPart) findUnrenderedParts(message.parts).forEach((type) => onUnrenderedPart(type));
  const last = builds.get(message);
  const isCurrent =
    last?.baseId === baseId &&
    last.active === active &&
    last.reasoning === reasoning &&
    last.files === files &&
    last.mediaTasks === mediaTasks;
  if (isCurrent) return last.timeline;
  const timeline = build(message, { active, reasoning, files, mediaTasks });
  builds.set(message, { baseId, active, reasoning, files, mediaTasks, timeline });
  return timeline;
}

export const buildBlocks = (...args: Parameters<typeof buildTimeline>): TimelineBlock[] =>
  buildTimeline(...args).blocks;
