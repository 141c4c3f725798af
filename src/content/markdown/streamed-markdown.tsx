import { memo } from 'react';

import { type MarkdownSlice, splitMarkdownSlices } from '@/chat-core/messages/markdown-slices';
import { boxLook, PlainView } from '@/device/views/plain';
import { Portions } from '@/ui/portions';

import { sizeOfMarkdown } from './markdown-parser';
import { MAX_SIZE, MarkdownPiece, type MarkdownTextProps } from './markdown-text';
import { withReferences } from './with-references';

const COLUMN = boxLook({});

interface StreamedMarkdownProps extends Pick<MarkdownTextProps, 'onLinkPress' | 'growing'> {
  text: string;
}

interface PassageProps extends Pick<MarkdownTextProps, 'onLinkPress' | 'growing'> {
  slices: MarkdownSlice[];
}

const SLICES_PER_PASSAGE = 16;
/** How much a reply draws before the user asks for more: a short one can hold thousands of paragraphs and tables. */
const MAX_REPLY_SIZE = 2 * MAX_SIZE;

const Passage = memo(
  function Passage({ slices, onLinkPress, growing }: PassageProps) {
    return (
      <PlainView {...COLUMN}>
        {slices.map(({ key, text }, index) => (
          <MarkdownPiece key={key} onLinkPress={onLinkPress} growing={growing && index === slices.length - 1}>
            {text}
          </MarkdownPiece>
        ))}
      </PlainView>
    );
  },
  (last, next) =>
    last.onLinkPress === next.onLinkPress &&
    last.growing === next.growing &&
    last.slices.length === next.slices.length &&
    last.slices.every(({ text }, index) => text === next.slices[index].text),
);

/**
 * A reply in pieces: while it grows, only its last one is read and drawn again. The pieces stand in passages, so that a
 * long reply has few things to compare and to lay out.
 */
export function StreamedMarkdown({ text, onLinkPress, growing = false }: StreamedMarkdownProps) {
  const slices = withReferences(splitMarkdownSlices(text));
  // The growing piece counts for nothing: it is the last one, and leaves no other without room.
  const weigh = (slice: MarkdownSlice) =>
    growing && slice === slices.at(-1) ? 0 : Math.min(MAX_SIZE, sizeOfMarkdown(slice.text));
  return (
    <Portions items={slices} size={MAX_REPLY_SIZE} weigh={weigh}>
      {(shown) => {
        const count = Math.ceil(shown.length / SLICES_PER_PASSAGE);
        return Array.from({ length: count }, (_, index) => (
          <Passage
            key={index}
            slices={shown.slice(index * SLICES_PER_PASSAGE, (index + 1) * SLICES_PER_PASSAGE)}
            onLinkPress={onLinkPress}
            growing={growing && shown === slices && index === count - 1}
          />
        ));
      }}
    </Portions>
  );
}
