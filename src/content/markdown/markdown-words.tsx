import type { ReactNode } from 'react';
import { Pressable, type StyleProp, Text, type TextStyle } from 'react-native';

import { MarkdownImage } from './markdown-image';
import type { MarkdownStyles } from './markdown-styles';
import type { MarkdownNode } from './markdown-tree';
import { presentFiles } from '../files/file-preview-store';
import { LoadOnPress } from '../files/load-on-press';

export interface MarkdownLook {
  styles: MarkdownStyles;
  /** Gets the words of the link, too. */
  openLink: (href: string, text?: string) => void;
}

const textOf = (nodes: MarkdownNode[]): string =>
  nodes.map(({ content, children }) => content + textOf(children)).join('');

function drawText(nodes: MarkdownNode[], look: MarkdownLook): ReactNode[] {
  return nodes.map(({ type, content, attrs, children }, index) => {
    switch (type) {
      case 'text':
        // Agents break lines in table cells this way, as Markdown has no other.
        return content.replace(/<br\s*\/?>/gi, '\n');
      case 'softbreak':
      case 'hardbreak':
        return '\n';
      case 'code_inline':
        return (
          <Text key={index} style={look.styles.code_inline}>
            {content}
          </Text>
        );
      case 'link':
        return (
          <Text
            key={index}
            role="link"
            style={look.styles.link}
            onPress={() => look.openLink(attrs.href, textOf(children))}
          >
            {drawText(children, look)}
          </Text>
        );
      default:
        return (
          <Text key={index} style={look.styles[type as 'strong' | 'em' | 's']}>
            {drawText(children, look)}
          </Text>
        );
    }
  });
}

const nameInUrl = (url: string) => url.split(/[?#]/)[0].split('/').at(-1) || url;

function drawImage({ content: alt, attrs: { src, href } }: MarkdownNode, key: number, look: MarkdownLook) {
  if (!/^(https?|data):/i.test(src)) return null;
  // The alt text tells the preview nothing of the kind of the file.
  const file = { name: alt || nameInUrl(src), url: src, mimeType: 'image/*' };
  return (
    <LoadOnPress key={key} url={src}>
      <Pressable
        accessibilityRole="imagebutton"
        aria-label={alt || undefined}
        onPress={() => (href ? look.openLink(href) : presentFiles([file]))}
      >
        <MarkdownImage uri={src} />
      </Pressable>
    </LoadOnPress>
  );
}

/** What stands in a paragraph, a heading or a table cell: text, cut by the images in it. */
export const drawWords = (nodes: MarkdownNode[], look: MarkdownLook, style?: StyleProp<TextStyle>, role?: 'heading') =>
  nodes.map((node, index) =>
    node.type === 'image' ? (
      drawImage(node, index, look)
    ) : (
      <Text key={index} role={role} style={[look.styles.body, style]}>
        {drawText(node.children, look)}
      </Text>
    ),
  );
