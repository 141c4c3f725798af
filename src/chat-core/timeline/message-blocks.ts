import type { BlockPlace, TimelineBlock } from './timeline-block';
import { toToolRow, type MediaTasks, type ToolRowInfo } from './tool-row';
import type { ChatPart, ChatUIMessage } from '../messages/chat-message';
import { DATA_PART_USES } from '../messages/data-parts';
import { getToolPartInfo, isToolLikePart } from '../messages/tool-part';
import { isTaskProgressPart } from '../tasks/task-progress';

const SILENT_TYPES = new Set<string>(['step-start', 'source-url', 'source-document', 'file']);

const isDataPart = (part: ChatPart): part is Extract<ChatPart, { type: `data-${string}` }> =>
  part.type.startsWith('data-');

interface BlockOptions {
  active: boolean;
  inlineReasoning: boolean;
  mediaTasks: MediaTasks;
}

/**
 * What the part shows as. Null when it shows nothing and yet parts the tool calls around it; nothing when they stay
 * together.
 */
function toBlock(part: ChatPart, place: BlockPlace, inlineReasoning: boolean): TimelineBlock | null | undefined {
  if (isDataPart(part)) {
    const show = DATA_PART_USES.get(part.type);
    const block = typeof show === 'function' ? show(part.data ?? {}) : undefined;
    return block && { ...block, ...place };
  }
  switch (part.type) {
    case 'text':
      return part.text ? { kind: 'text', text: part.text, ...place } : undefined;
    case 'reasoning': {
      if (!inlineReasoning) return undefined;
      const cost = part.providerMetadata?.time?.cost;
      const durationMs = typeof cost === 'number' ? cost : undefined;
      const streaming = part.state === 'streaming';
      return part.text ? { kind: 'reasoning', text: part.text, streaming, durationMs, ...place } : null;
    }
    default:
      return SILENT_TYPES.has(part.type) ? undefined : { kind: 'unknown', type: part.type, ...place };
  }
}

/** A message may hold several copies of a call. The last one tells how it stands. */
function findLastCopies(parts: ChatPart[]): Set<number> {
  const places = new Map<string, number>();
  parts.forEach((part, index) => {
    if (isToolLikePart(part)) places.set(getToolPartInfo(part, index).toolCallId, index);
  });
  return new Set(places.values());
}

export function collectBlocks({ id, parts }: ChatUIMessage, options: BlockOptions): TimelineBlock[] {
  const blocks: TimelineBlock[] = [];
  const lastCopies = findLastCopies(parts);
  let run: ToolRowInfo[] | undefined;
  for (const [index, part] of parts.entries()) {
    if (isToolLikePart(part)) {
      if (isTaskProgressPart(part) || !lastCopies.has(index)) continue;
      const row = toToolRow(part, index, options.active, options.mediaTasks);
      if (run) run.push(row);
      else blocks.push({ kind: 'tools', key: `${id}-tools-${row.key}`, tools: (run = [row]) });
      continue;
    }
    const block = toBlock(part, { key: `${id}-${index}`, index }, options.inlineReasoning);
    if (block === undefined) continue;
    run = undefined;
    if (block) blocks.push(block);
  }
  return blocks;
}
