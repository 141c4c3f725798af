import { isDeepEqualData } from 'ai';
import { memo, type ReactNode } from 'react';
import { View } from 'react-native';

import { isRightToLeft } from '@/device/text-direction';
import { PlainScroll, PlainText, PlainView } from '@/device/views/plain';
import { Icon } from '@/ui/icons/icon';
import { Portions } from '@/ui/portions';

import { drawPortion } from './markdown-portion';
import type { Alignment } from './markdown-styles';
import { TASK_ATTR } from './markdown-task-lists';
import { type MarkdownNode, textOf } from './markdown-tree';
import { drawText, drawWords, type MarkdownLook } from './markdown-words';

interface BlockProps {
  node: MarkdownNode;
  look: MarkdownLook;
  /** The number of a list item. */
  number?: number;
  /** How much of the block may be drawn at first. Without it, all of the block is drawn. */
  room?: number;
}

/** Has the full stop of a number stand at the left, where the words of the item begin. */
const FROM_RIGHT = '\u200F';

function drawMarker({ attrs }: MarkdownNode, { styles }: MarkdownLook, isFromRight: boolean, number?: number) {
  const task = attrs[TASK_ATTR];
  if (task) {
    const checked = task === 'checked';
    return (
      <View accessible role="img" aria-label={checked ? '☑' : '☐'} style={styles.checkbox}>
        {checked && <Icon name="check" size={9} color={styles.markerColor} />}
      </View>
    );
  }
  return number === undefined ? (
    <PlainText aria-hidden {...styles.texts.bullet}>
      •
    </PlainText>
  ) : (
    <PlainText {...styles.texts.number}>{`${isFromRight ? FROM_RIGHT : ''}${number}.`}</PlainText>
  );
}

/** How much is drawn of a table before the user asks for more. */
const MAX_CELLS = 1000;
const MAX_COLUMNS = 50;

const LINES_PER_TEXT = 40;

/** Long code is cut into several texts, because a growing text is measured again as a whole each time. */
function drawCode(code: string, { styles }: MarkdownLook, key?: number) {
  const lines = code.split('\n');
  return (
    <PlainView key={key} {...styles.boxes.fence}>
      {Array.from({ length: Math.ceil(lines.length / LINES_PER_TEXT) }, (_, index) => (
        <PlainText key={index} {...styles.texts.code}>
          {lines.slice(index * LINES_PER_TEXT, (index + 1) * LINES_PER_TEXT).join('\n')}
        </PlainText>
      ))}
    </PlainView>
  );
}

/** A short text can stand for a table of very many empty cells. */
function drawTable({ node: { children: sections }, look, room = Infinity }: BlockProps, key?: number) {
  const rows = sections.flatMap(({ children }) => children);
  return (
    <Portions key={key} items={rows[0].children} size={MAX_COLUMNS}>
      {({ length: columns }) => (
        <Portions items={rows} size={Math.ceil(Math.min(MAX_CELLS, room) / columns)}>
          {(shown) => drawRows(shown, columns, look)}
        </Portions>
      )}
    </Portions>
  );
}

function drawRows(rows: MarkdownNode[], columns: number, look: MarkdownLook) {
  const { frame, scroll, table } = look.styles.tableOf(columns);
  const cut = (row: MarkdownNode) =>
    row.children.length > columns ? { ...row, children: row.children.slice(0, columns) } : row;
  return (
    <PlainView {...frame}>
      <PlainScroll {...scroll}>
        <PlainView role="table" {...table}>
          {drawBlocks(rows.map(cut), look)}
        </PlainView>
      </PlainScroll>
    </PlainView>
  );
}

/** The text of a list item or a cell that has nothing else: it needs no box around it. */
function onlyText([first, ...others]: MarkdownNode[]): MarkdownNode | undefined {
  if (others.length) return undefined;
  return first?.type === 'paragraph' ? onlyText(first.children) : first?.type === 'textgroup' ? first : undefined;
}

function drawCell({ type, attrs, children }: MarkdownNode, look: MarkdownLook, key: number) {
  const align = attrs.style?.split(':')[1] as Alignment | undefined;
  const { cell, words, box } = look.styles.cells[type as 'th' | 'td'][align ?? 'start'];
  const text = onlyText(children);
  return text ? (
    drawText(text, look, cell, key)
  ) : (
    <PlainView key={key} {...box}>
      {drawWords(children, look, words)}
    </PlainView>
  );
}

function drawItem({ node, look, number, room }: BlockProps, key?: number) {
  const { boxes, texts } = look.styles;
  const { children } = node;
  const text = onlyText(children);
  const isFromRight = isRightToLeft(textOf(children.slice(0, 1)));
  return (
    <PlainView key={key} role="listitem" {...(isFromRight ? boxes.itemFromRight : boxes.item)}>
      {drawMarker(node, look, isFromRight, number)}
      {text ? (
        drawText(text, look, children[0].tight ? texts.item : texts.looseItem)
      ) : (
        <PlainView {...boxes.itemContent}>{drawBlocks(children, look, room)}</PlainView>
      )}
    </PlainView>
  );
}

function drawBlock(block: BlockProps, key?: number): ReactNode {
  const { node, look, room } = block;
  const { boxes, headings, texts } = look.styles;
  const { type, content, attrs, tight, children } = node;
  switch (type) {
    case 'paragraph':
      return drawWords(children, look, tight ? texts.body : texts.paragraph, room, key);
    case 'fence':
    case 'code_block':
      return drawCode(content.replace(/\n$/, ''), look, key);
    case 'hr':
      return <PlainView key={key} {...boxes.hr} />;
    case 'table':
      return drawTable(block, key);
    case 'tr':
      return (
        <PlainView key={key} role="row" {...(children[0].type === 'th' ? boxes.headRow : boxes.row)}>
          {children.map((cell, index) => drawCell(cell, look, index))}
        </PlainView>
      );
    case 'list_item':
      return drawItem(block, key);
    case 'bullet_list':
    case 'ordered_list':
      return (
        <PlainView key={key} role="list" {...(tight ? boxes.plain : boxes.list)}>
          {drawBlocks(children, look, room, type === 'ordered_list' ? Number(attrs.start ?? 1) : undefined)}
        </PlainView>
      );
    case 'blockquote':
      return (
        <PlainView key={key} {...boxes.blockquote}>
          {drawBlocks(children, look, room)}
        </PlainView>
      );
    default:
      return drawWords(children, look, headings[Number(type.slice('heading'.length)) - 1], room, key);
  }
}

/**
 * A block of a growing reply, drawn again only when its content has changed. In a long list or table, that is the last entry
 * alone.
 */
const GrowingBlock = memo(function GrowingBlock(block: BlockProps) {
  return drawBlock(block);
}, isDeepEqualData);

export const drawBlocks = (nodes: MarkdownNode[], look: MarkdownLook, room?: number, start?: number) =>
  drawPortion(nodes, room, (shown, roomOfLast) =>
    shown.map((node, index) => {
      const block = {
        node,
        look,
        number: start === undefined ? undefined : start + index,
        room: index === shown.length - 1 ? roomOfLast : undefined,
      };
      // In a reply that has ended, a component for each block would take longer than drawing what is in the block.
      return look.grows ? <GrowingBlock key={index} {...block} /> : drawBlock(block, index);
    }),
  );
