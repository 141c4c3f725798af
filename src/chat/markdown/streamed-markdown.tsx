import { splitMarkdownSlices } from '@/chat-core/messages/markdown-slices';

import { MarkdownText, type MarkdownTextProps } from './markdown-text';

interface StreamedMarkdownProps extends Pick<MarkdownTextProps, 'onLinkPress' | 'growing'> {
  text: string;
}

/** A reply in pieces: while it grows, only its last one is read and drawn again. */
export function StreamedMarkdown({ text, onLinkPress, growing = false }: StreamedMarkdownProps) {
  const slices = splitMarkdownSlices(text);
  return slices.map((slice, index) => (
    <MarkdownText key={slice.key} onLinkPress={onLinkPress} growing={growing && index === slices.length - 1}>
      {slice.text}
    </MarkdownText>
  ));
}
