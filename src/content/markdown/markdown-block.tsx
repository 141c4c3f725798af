import { isDeepEqualData } from 'ai';
import { memo, type ReactNode } from 'react';
import { ScrollView, Text, type TextStyle, View } from 'react-native';

import { Icon } from '@/ui/icons/icon';
import { Portions } from '@/ui/portions';

import { isRightToLeft } from './is-right-to-left';
import { CELL_WIDTH } from './markdown-styles';
import { TASK_ATTR } from './markdown-task-lists';
import type { MarkdownNode } from './markdown-tree';
import { drawWords, type MarkdownLook } from './markdown-words';

const textOf = (node?: MarkdownNode): string => (node ? node.content + node.children.map(textOf).join('') : '');

interface MarkdownBlockProps {
  node: MarkdownNode;
  look: MarkdownLook;
  /** The number of a list item. */
  number?: number;
}

function drawMarker({ attrs }: MarkdownNode, { styles }: MarkdownLook, number?: number) {
  const task = attrs[TASK_ATTR];
  if (task) {
    const checked = task === 'checked';
    return (
      <View accessible role="img" aria-label={checked ? '☑' : '☐'} style={styles.checkbox}>
        {checked && <Icon name="check" size={9} color={styles.bullet_list_icon.color} />}
      </View>
    );
  }
  return number === undefined ? (
    <Text aria-hidden style={[styles.body, styles.bullet_list_icon]}>
      •
    </Text>
  ) : (
    <Text style={[styles.body, styles.ordered_list_icon]}>{number}.</Text>
  );
}

/** How much is drawn of a table or a list before the user asks for more. */
const MAX_CELLS = 1000;
const MAX_COLUMNS = 50;
const MAX_ITEMS = 300;

const LINES_PER_TEXT = 40;

/** A text is measured as a whole whenever it grows, so long code stands in several. */
function drawCode(code: string, { styles }: MarkdownLook) {
  const lines = code.split('\n');
  return (
    <View style={styles.fence}>
      {Array.from({ length: Math.ceil(lines.length / LINES_PER_TEXT) }, (_, index) => (
        <Text key={index} style={styles.code}>
          {lines.slice(index * LINES_PER_TEXT, (index + 1) * LINES_PER_TEXT).join('\n')}
        </Text>
      ))}
    </View>
  );
}

/** A short text can stand for a table of very many empty cells. */
function drawTable({ children: sections }: MarkdownNode, look: MarkdownLook) {
  const rows = sections.flatMap(({ children }) => children);
  return (
    <Portions items={rows[0].children} size={MAX_COLUMNS}>
      {({ length: columns }) => (
        <Portions items={rows} size={Math.floor(MAX_CELLS / columns)}>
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
        <View role="table" style={{ width }}>
          {drawBlocks(rows.map(cut), look)}
        </View>
      </ScrollView>
    </View>
  );
}

/** Drawn again only when it says something new: of a long list or table that grows, that is its last entry. */
const MarkdownBlock = memo(function MarkdownBlock({ node, look, number }: MarkdownBlockProps): ReactNode {
  const { styles } = look;
  const { type, content, attrs, tight, children } = node;
  switch (type) {
    case 'paragraph':
      return drawWords(children, look, !tight && styles.paragraph);
    case 'fence':
    case 'code_block':
      return drawCode(content.replace(/\n$/, ''), look);
    case 'hr':
      return <View style={styles.hr} />;
    case 'table':
      return drawTable(node, look);
    case 'tr':
      return (
        <View role="row" style={[styles.tr, children[0].type === 'td' && styles.rule]}>
          {children.map((cell, index) => (
            <View key={index} role={cell.type === 'th' ? 'columnheader' : 'cell'} style={styles.cell}>
              {drawWords(cell.children, look, [cell.type === 'th' && styles.th, alignment(cell)])}
            </View>
          ))}
        </View>
      );
    case 'list_item':
      return (
        <View role="listitem" style={[styles.list_item, isRightToLeft(textOf(children[0])) && styles.list_item_rtl]}>
          {drawMarker(node, look, number)}
          <View style={styles.list_content}>{drawBlocks(children, look)}</View>
        </View>
      );
    case 'bullet_list':
    case 'ordered_list':
      return (
        <View role="list" style={!tight && styles.list}>
          <Portions items={children} size={MAX_ITEMS}>
            {(shown) => drawBlocks(shown, look, type === 'ordered_list' ? Number(attrs.start ?? 1) : undefined)}
          </Portions>
        </View>
      );
    case 'blockquote':
      return <View style={styles.blockquote}>{drawBlocks(children, look)}</View>;
    default:
      return drawWords(children, look, styles[type as 'heading1'], 'heading');
  }
}, isDeepEqualData);

const alignment = ({ attrs: { style } }: MarkdownNode): TextStyle | undefined =>
  style ? { textAlign: style.split(':')[1] as 'left' | 'center' | 'right' } : undefined;

export const drawBlocks = (nodes: MarkdownNode[], look: MarkdownLook, start?: number) =>
  nodes.map((node, index) => (
    <MarkdownBlock key={index} node={node} look={look} number={start === undefined ? undefined : start + index} />
  ));
