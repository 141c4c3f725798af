import { isDeepEqualData } from 'ai';
import { memo, type ReactNode } from 'react';
import { ScrollView, View } from 'react-native';

import { isRightToLeft } from '@/device/text-direction';
import { boxLook, type PlainLook, PlainText, PlainView } from '@/device/views/plain';
import { Icon } from '@/ui/icons/icon';
import { Portions } from '@/ui/portions';

import { drawPortion } from './markdown-portion';
import { CELL_WIDTH } from './markdown-styles';
import { TASK_ATTR } from './markdown-task-lists';
import { type MarkdownNode, textOf } from './markdown-tree';
import { drawWords, type MarkdownLook } from './markdown-words';

interface MarkdownBlockProps {
  node: MarkdownNode;
  look: MarkdownLook;
  /** The number of a list item. */
  number?: number;
  /** How much may be drawn at first, if that may be less than all. */
  room?: number;
}

function drawMarker({ attrs }: MarkdownNode, { styles }: MarkdownLook, number?: number) {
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
    <PlainText {...styles.texts.number}>{number}.</PlainText>
  );
}

/** How much is drawn of a table before the user asks for more. */
const MAX_CELLS = 1000;
const MAX_COLUMNS = 50;

const LINES_PER_TEXT = 40;

/** A text is measured as a whole whenever it grows, so long code stands in several. */
function drawCode(code: string, { styles }: MarkdownLook) {
  const lines = code.split('\n');
  return (
    <PlainView {...styles.boxes.fence}>
      {Array.from({ length: Math.ceil(lines.length / LINES_PER_TEXT) }, (_, index) => (
        <PlainText key={index} {...styles.texts.code}>
          {lines.slice(index * LINES_PER_TEXT, (index + 1) * LINES_PER_TEXT).join('\n')}
        </PlainText>
      ))}
    </PlainView>
  );
}

/** A short text can stand for a table of very many empty cells. */
function drawTable({ children: sections }: MarkdownNode, look: MarkdownLook, room = Infinity) {
  const rows = sections.flatMap(({ children }) => children);
  return (
    <Portions items={rows[0].children} size={MAX_COLUMNS}>
      {({ length: columns }) => (
        <Portions items={rows} size={Math.ceil(Math.min(MAX_CELLS, room) / columns)}>
          {(shown) => drawRows(shown, columns, look)}
        </Portions>
      )}
    </Portions>
  );
}

function drawRows(rows: MarkdownNode[], columns: number, look: MarkdownLook) {
  const { styles } = look;
  const width = columns * CELL_WIDTH;
  const cut = (row: MarkdownNode) =>
    row.children.length > columns ? { ...row, children: row.children.slice(0, columns) } : row;
  return (
    <View style={[styles.table, { maxWidth: width + 2 }]}>
      <ScrollView horizontal nestedScrollEnabled directionalLockEnabled bounces={false} style={styles.tableScroll}>
        <PlainView role="table" {...boxLook({ width })}>
          {drawBlocks(rows.map(cut), look)}
        </PlainView>
      </ScrollView>
    </View>
  );
}

/** Drawn again only when it says something new: of a long list or table that grows, that is its last entry. */
const MarkdownBlock = memo(function MarkdownBlock({ node, look, number, room }: MarkdownBlockProps): ReactNode {
  const { styles } = look;
  const { type, content, attrs, tight, children } = node;
  switch (type) {
    case 'paragraph':
      return drawWords(children, look, tight ? styles.texts.body : styles.texts.paragraph, room);
    case 'fence':
    case 'code_block':
      return drawCode(content.replace(/\n$/, ''), look);
    case 'hr':
      return <PlainView {...styles.boxes.hr} />;
    case 'table':
      return drawTable(node, look, room);
    case 'tr':
      return (
        <PlainView role="row" {...(children[0].type === 'th' ? styles.boxes.headRow : styles.boxes.row)}>
          {children.map((cell, index) => (
            <PlainView key={index} role={cell.type === 'th' ? 'columnheader' : 'cell'} {...styles.boxes.cell}>
              {drawWords(cell.children, look, textOfCell(cell, look))}
            </PlainView>
          ))}
        </PlainView>
      );
    case 'list_item':
      return (
        <PlainView
          role="listitem"
          {...(isRightToLeft(textOf(children.slice(0, 1))) ? styles.boxes.itemFromRight : styles.boxes.item)}
        >
          {drawMarker(node, look, number)}
          <PlainView {...styles.boxes.itemContent}>{drawBlocks(children, look, room)}</PlainView>
        </PlainView>
      );
    case 'bullet_list':
    case 'ordered_list':
      return (
        <PlainView role="list" {...(tight ? styles.boxes.plain : styles.boxes.list)}>
          {drawBlocks(children, look, room, type === 'ordered_list' ? Number(attrs.start ?? 1) : undefined)}
        </PlainView>
      );
    case 'blockquote':
      return <PlainView {...styles.boxes.blockquote}>{drawBlocks(children, look, room)}</PlainView>;
    default:
      return drawWords(children, look, styles.headings[Number(type.slice('heading'.length)) - 1], room);
  }
}, isDeepEqualData);

function textOfCell({ type, attrs: { style } }: MarkdownNode, { styles }: MarkdownLook): PlainLook {
  if (!style) return type === 'th' ? styles.texts.th : styles.texts.body;
  return styles.alignedText({ textAlign: style.split(':')[1] as 'left' | 'center' | 'right' }, type === 'th');
}

export const drawBlocks = (nodes: MarkdownNode[], look: MarkdownLook, room?: number, start?: number) =>
  drawPortion(nodes, room, (shown, roomOfLast) =>
    shown.map((node, index) => (
      <MarkdownBlock
        key={index}
        node={node}
        look={look}
        number={start === undefined ? undefined : start + index}
        room={index === shown.length - 1 ? roomOfLast : undefined}
      />
    )),
  );
