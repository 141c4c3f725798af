import { mediaTaskVoSchema, type IMediaTaskVo } from '@/api/ai-generation/media-task';

import { extensionOf } from '../files/file-name';
import type { PresentedFile } from '../files/presented-file';
import type { ChatPart, ToolPart } from '../messages/chat-message';
import { isRecord, tryParseJSON } from '../messages/json';

export const GENERATE_IMAGE_TOOL_TYPE = 'tool-GenerateImage';

export const isGenerateImageToolPart = (part?: ChatPart): part is ToolPart => part?.type === GENERATE_IMAGE_TOOL_TYPE;

interface Snapshot {
  output: unknown;
  metadata: unknown;
  task?: IMediaTaskVo;
}

/** Rows ask for the snapshot of their part on every render, and checking one is slow. */
const snapshots = new WeakMap<ToolPart, Snapshot>();

function readFreshestTask({ output, callProviderMetadata }: ToolPart): IMediaTaskVo | undefined {
  const generation = callProviderMetadata?.pi?.mediaGeneration;
  const returned = mediaTaskVoSchema.safeParse(tryParseJSON(output)?.task).data;
  const relayed = mediaTaskVoSchema.safeParse(isRecord(generation) && generation.task).data;
  return relayed && relayed.revision > (returned?.revision ?? -1) ? relayed : returned;
}

/** The media task behind an image call, as the call itself tells it. */
export function parseMediaTask(part: ToolPart): IMediaTaskVo | undefined {
  const { output, callProviderMetadata: metadata } = part;
  const known = snapshots.get(part);
  if (known && known.output === output && known.metadata === metadata) return known.task;
  const task = readFreshestTask(part);
  snapshots.set(part, { output, metadata, task });
  return task;
}

/** The media task behind an image call, as it was last read from the server. */
export function resolveMediaTask(part: ToolPart, tasks: ReadonlyMap<string, IMediaTaskVo>): IMediaTaskVo | undefined {
  const task = parseMediaTask(part);
  return task && (tasks.get(task.id) ?? task);
}

export const generatedMediaFiles = (task: IMediaTaskVo): PresentedFile[] =>
  task.items.flatMap(({ status, asset }) => {
    if (status !== 'succeeded' || !asset?.sandboxPath) return [];
    const { name, sandboxPath, mimetype, width, height } = asset;
    return {
      name,
      outputPath: sandboxPath,
      extension: extensionOf(name) || extensionOf(sandboxPath),
      mimeType: mimetype,
      toolCallId: task.id,
      origin: 'generate_image',
      width,
      height,
    };
  });
