import { isDeepEqualData } from 'ai';
import { memo, type ReactElement } from 'react';

import { defineBlockRenderers, renderBlock } from '@/chat-core/timeline/block-renderers';
import type { TimelineBlock } from '@/chat-core/timeline/timeline-block';
import { StreamedMarkdown } from '@/content/markdown/streamed-markdown';
import { boxLook } from '@/device/views/plain';
import { SelectableText } from '@/device/views/selectable-text';

import type { MessageHost } from './message-item';
import { PresentedFilesCard } from '../cards/presented-files-card';
import { CompactionRow } from '../rows/compaction-row';
import { ConversationInputBubble } from '../rows/conversation-input-bubble';
import { ErrorBanner } from '../rows/error-banner';
import { ToolGroup } from '../tools/tool-group';
import { UnknownBlock } from '../tools/unknown-block';

type BlockHost = Pick<
  MessageHost,
  'onLinkPress' | 'onOpenPath' | 'onOpenFile' | 'onRetry' | 'filesClient' | 'mediaTasks'
>;

interface BlockContext extends BlockHost {
  streaming: boolean;
  /** The block is the one that is being written. */
  growing: boolean;
}

const COLUMN = boxLook({});

const renderers = defineBlockRenderers<BlockContext, ReactElement | null>({
  text: ({ text }, { onLinkPress, growing }) => (
    <SelectableText text={text} {...COLUMN}>
      <StreamedMarkdown text={text} onLinkPress={onLinkPress} growing={growing} />
    </SelectableText>
  ),
  // Shown in the stage row instead.
  reasoning: () => null,
  input: ({ text }) => <ConversationInputBubble text={text} />,
  tools: ({ tools }, { mediaTasks, streaming }) => (
    <ToolGroup tools={tools} mediaTasks={mediaTasks} streaming={streaming} />
  ),
  files: ({ files }, { onOpenFile, filesClient }) => (
    <PresentedFilesCard files={files} onOpen={(file, mode) => onOpenFile?.(file, mode)} filesClient={filesClient} />
  ),
  error: ({ error }, { onRetry }) => <ErrorBanner error={error} onRetry={onRetry} silent />,
  compaction: ({ data }) => <CompactionRow data={data} />,
  unknown: ({ type }) => <UnknownBlock type={type} />,
});

interface MessageBlockProps extends BlockContext {
  block: TimelineBlock;
}

/** Each update of a reply makes all of its blocks anew; only those that say something new are drawn again. */
export const MessageBlock = memo(
  function MessageBlock({ block, ...context }: MessageBlockProps) {
    return renderBlock(renderers, block, context);
  },
  ({ block, ...context }, { block: nextBlock, ...next }) =>
    Object.entries(context).every(([key, value]) => value === next[key as keyof BlockContext]) &&
    isDeepEqualData(block, nextBlock),
);
