import { memo, useState } from 'react';

import { boxLook, PlainView } from '@/device/views/plain';
import { useTheme } from '@/ui/theme';
import { useFontScale } from '@/ui/use-large-text';

import { drawBlocks } from './markdown-block';
import { parseMarkdown } from './markdown-parser';
import { markdownStyles } from './markdown-styles';
import type { MarkdownLook } from './markdown-words';
import { openAsNamed } from './open-as-named';
import { openExternalUrl } from './open-external-url';

const COLUMN = boxLook({});

/** How much a text draws before the user asks for more. */
export const MAX_SIZE = 2000;

export interface MarkdownTextProps {
  children: string;
  /** Tells whether it took care of the link. Has to keep its identity, or every text is drawn anew at each update. */
  onLinkPress?: (href: string) => boolean;
  muted?: boolean;
  /** The text is still being written and may end anywhere. */
  growing?: boolean;
}

export const MarkdownText = (props: MarkdownTextProps) => (
  <PlainView {...COLUMN}>
    <MarkdownPiece {...props} />
  </PlainView>
);

/** One of several pieces of a text that stand in one view. */
export const MarkdownPiece = memo(function MarkdownPiece({
  children,
  onLinkPress,
  muted = false,
  growing = false,
}: MarkdownTextProps) {
  const { colors } = useTheme();
  const fontScale = useFontScale();
  const [grows, setGrows] = useState(growing);
  if (growing && !grows) setGrows(true);
  const openLink: MarkdownLook['openLink'] = (href, text = '', line) => {
    const open = () => {
      if (!onLinkPress?.(href)) void openExternalUrl(href);
    };
    openAsNamed(href, text, open, line);
  };
  const look = { styles: markdownStyles(colors, muted, fontScale), openLink, grows };
  return drawBlocks(parseMarkdown(children, growing), look, MAX_SIZE);
});
