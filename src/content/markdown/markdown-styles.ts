import { StyleSheet, type TextStyle } from 'react-native';

import { readTogether } from '@/device/reading-order';
import { boxLook, headingLook, scrollLook, textLook, wordsLook } from '@/device/views/plain';
import { radius, spacing, type ThemeColors } from '@/ui/theme';

/** Of every table column at the usual text size, so that a table never has to measure its rows. */
const CELL_WIDTH = 132;

const mapLooks = <Name extends string, Style, Look>(styles: Record<Name, Style>, lookOf: (style: Style) => Look) =>
  Object.fromEntries(Object.entries<Style>(styles).map(([name, style]) => [name, lookOf(style)])) as Record<Name, Look>;

const ALIGNMENTS = {
  start: {},
  left: { textAlign: 'left' },
  center: { textAlign: 'center' },
  right: { textAlign: 'right' },
} as const;

export type Alignment = keyof typeof ALIGNMENTS;

const createStyles = (colors: ThemeColors, muted: boolean, cellWidth: number) => {
  const body = muted
    ? { color: colors.muted, fontSize: 15, lineHeight: 21 }
    : { color: colors.text, fontSize: 17, lineHeight: 24 };
  const heading3 = {
    ...body,
    fontSize: 17,
    fontWeight: '600',
    marginTop: spacing.sm,
    marginBottom: spacing.xs,
  } as const;
  /** Also begins at the left in an Arabic or Hebrew message, and with a comment in such a language. */
  const code = { color: colors.text, fontFamily: 'monospace', writingDirection: 'ltr' } as const;
  const marker = { ...body, color: colors.muted, fontVariant: ['tabular-nums' as const] };
  /** The room beside the mark of a list item. */
  const rest = { flex: 1, minWidth: 0 };
  const item = { flexDirection: 'row', gap: spacing.sm, marginBottom: spacing.xxs } as const;

  const texts = StyleSheet.create({
    body,
    paragraph: { ...body, marginBottom: spacing.sm },
    code: { ...code, fontSize: 13, lineHeight: 19 },
    bullet: { ...marker, marginHorizontal: spacing.xxs },
    number: { ...marker, minWidth: 16 },
    item: { ...body, ...rest },
    looseItem: { ...body, ...rest, marginBottom: spacing.sm },
    th: { ...body, fontWeight: '600' },
  });
  const headings = StyleSheet.create({
    heading1: {
      ...body,
      fontSize: 22,
      lineHeight: 29,
      fontWeight: 'bold',
      marginTop: spacing.md,
      marginBottom: spacing.sm,
    },
    heading2: {
      ...body,
      fontSize: 19,
      lineHeight: 26,
      fontWeight: 'bold',
      marginTop: spacing.md,
      marginBottom: spacing.xs,
    },
    heading3,
  });
  const words = StyleSheet.create({
    strong: { fontWeight: 'bold' },
    em: { fontStyle: 'italic' },
    s: { textDecorationLine: 'line-through' },
    link: { color: colors.link },
    code_inline: {
      ...code,
      fontSize: 14,
      backgroundColor: colors.surfaceRaised,
      borderRadius: 4,
    },
  });
  const boxes = StyleSheet.create({
    plain: {},
    blockquote: {
      marginBottom: spacing.sm,
      paddingHorizontal: spacing.md,
      paddingVertical: spacing.sm,
      borderLeftWidth: 3,
      borderLeftColor: colors.border,
      backgroundColor: colors.surfaceRaised,
    },
    fence: {
      marginBottom: spacing.sm,
      padding: spacing.md,
      backgroundColor: colors.surfaceRaised,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.border,
      borderRadius: radius.md,
    },
    list: { marginBottom: spacing.sm },
    item,
    // In Arabic and Hebrew, words begin at the right, and so the marker stands there.
    itemFromRight: { ...item, flexDirection: 'row-reverse' },
    itemContent: rest,
    frame: {
      width: '100%',
      marginBottom: spacing.sm,
      overflow: 'hidden',
      backgroundColor: colors.background,
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: radius.sm,
    },
    hr: { height: StyleSheet.hairlineWidth, marginVertical: spacing.md, backgroundColor: colors.border },
    headRow: { ...readTogether, flexDirection: 'row' },
    row: {
      ...readTogether,
      flexDirection: 'row',
      borderTopWidth: StyleSheet.hairlineWidth,
      borderTopColor: colors.border,
    },
    cell: { width: cellWidth, flexShrink: 0, paddingHorizontal: spacing.sm, paddingVertical: 6 },
  });
  /** Of table cells: one that is a text, one that holds several things, and the words in it. */
  const cellLooks = (text: TextStyle, role: 'columnheader' | 'cell') =>
    mapLooks(ALIGNMENTS, (align) => ({
      cell: { ...textLook([boxes.cell, text, align]), role },
      box: { ...boxLook(boxes.cell), role },
      words: textLook([text, align]),
    }));
  const tables = new Map<number, ReturnType<typeof tableLooks>>();
  const tableLooks = (columns: number) => ({
    frame: boxLook([boxes.frame, { maxWidth: columns * cellWidth + 2 }]),
    scroll: scrollLook({ width: '100%', flexGrow: 0 }),
    table: boxLook({ width: columns * cellWidth }),
  });
  const tableOf = (columns: number) => {
    const looks = tables.get(columns) ?? tableLooks(columns);
    tables.set(columns, looks);
    return looks;
  };
  return {
    tableOf,
    texts: mapLooks(texts, textLook),
    /** The styles of headings by their level, from level one on. The page has a title, and each message has a heading. */
    headings: [headings.heading1, headings.heading2, heading3, heading3, heading3, heading3].map((style, index) =>
      headingLook(style, Math.min(index + 3, 6)),
    ),
    words: mapLooks(words, wordsLook),
    boxes: mapLooks(boxes, boxLook),
    cells: { th: cellLooks(texts.th, 'columnheader'), td: cellLooks(texts.body, 'cell') },
    markerColor: colors.muted,
    ...StyleSheet.create({
      checkbox: {
        width: 14,
        height: 14,
        marginTop: 4,
        alignItems: 'center',
        justifyContent: 'center',
        borderWidth: StyleSheet.hairlineWidth,
        borderColor: colors.muted,
        borderRadius: 3,
      },
    }),
  };
};

export type MarkdownStyles = ReturnType<typeof createStyles>;

const sheets = new Map<string, MarkdownStyles>();

/** Gives the styles for a palette and a text size, which are made only once: every piece of a long reply asks for them. */
export function markdownStyles(colors: ThemeColors, muted: boolean, fontScale: number): MarkdownStyles {
  const cellWidth = CELL_WIDTH * Math.max(fontScale, 1);
  const key = `${colors.background} ${muted} ${cellWidth}`;
  const known = sheets.get(key) ?? createStyles(colors, muted, cellWidth);
  sheets.set(key, known);
  return known;
}
