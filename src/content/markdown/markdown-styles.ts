import { StyleSheet } from 'react-native';

import { radius, spacing, type ThemeColors } from '@/ui/theme';

/** Of every table column, so that a table never has to measure its rows. */
export const CELL_WIDTH = 132;

const createStyles = (colors: ThemeColors, muted: boolean) => {
  const heading3 = { fontSize: 17, fontWeight: '600', marginTop: spacing.sm, marginBottom: spacing.xs } as const;
  const listIcon = { color: colors.muted, fontVariant: ['tabular-nums' as const] };

  return StyleSheet.create({
    body: muted
      ? { color: colors.muted, fontSize: 15, lineHeight: 21 }
      : { color: colors.text, fontSize: 17, lineHeight: 24 },
    paragraph: { marginBottom: spacing.sm },
    heading1: {
      fontSize: 22,
      lineHeight: 29,
      fontWeight: 'bold',
      marginTop: spacing.md,
      marginBottom: spacing.sm,
    },
    heading2: { fontSize: 19, lineHeight: 26, fontWeight: 'bold', marginTop: spacing.md, marginBottom: spacing.xs },
    heading3,
    heading4: heading3,
    heading5: heading3,
    heading6: heading3,
    strong: { fontWeight: 'bold' },
    em: { fontStyle: 'italic' },
    s: { textDecorationLine: 'line-through' },
    link: { color: colors.link },
    blockquote: {
      marginBottom: spacing.sm,
      paddingHorizontal: spacing.md,
      paddingVertical: spacing.sm,
      borderLeftWidth: 3,
      borderLeftColor: colors.border,
      backgroundColor: colors.surfaceRaised,
    },
    code_inline: {
      color: colors.text,
      fontFamily: 'monospace',
      fontSize: 14,
      backgroundColor: colors.surfaceRaised,
      borderRadius: 4,
    },
    fence: {
      marginBottom: spacing.sm,
      padding: spacing.md,
      backgroundColor: colors.surfaceRaised,
      borderWidth: StyleSheet.hairlineWidth,
      borderColor: colors.border,
      borderRadius: radius.md,
    },
    code: { color: colors.text, fontFamily: 'monospace', fontSize: 13, lineHeight: 19 },
    list: { marginBottom: spacing.sm },
    list_item: { flexDirection: 'row', gap: spacing.sm, marginBottom: spacing.xxs },
    // The marker stands where the words begin.
    list_item_rtl: { flexDirection: 'row-reverse' },
    bullet_list_icon: { ...listIcon, marginHorizontal: spacing.xxs },
    ordered_list_icon: { ...listIcon, minWidth: 16 },
    list_content: { flex: 1 },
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
    hr: { height: StyleSheet.hairlineWidth, marginVertical: spacing.md, backgroundColor: colors.border },
    table: {
      width: '100%',
      marginBottom: spacing.sm,
      overflow: 'hidden',
      backgroundColor: colors.background,
      borderWidth: 1,
      borderColor: colors.border,
      borderRadius: radius.sm,
    },
    // A browser would give each table a layer of its own, and lay out all layers anew at each update of a reply.
    tableScroll: { width: '100%', flexGrow: 0, transform: 'none' },
    tr: { flexDirection: 'row' },
    rule: { borderTopWidth: StyleSheet.hairlineWidth, borderTopColor: colors.border },
    cell: { width: CELL_WIDTH, flexShrink: 0, paddingHorizontal: spacing.sm, paddingVertical: 6 },
    th: { fontWeight: '600' },
  });
};

export type MarkdownStyles = ReturnType<typeof createStyles>;

const sheets = new Map<string, MarkdownStyles>();

/** The one sheet of a palette: every piece of a long reply asks for it. */
export function markdownStyles(colors: ThemeColors, muted: boolean): MarkdownStyles {
  const key = `${colors.background} ${muted}`;
  const known = sheets.get(key) ?? createStyles(colors, muted);
  sheets.set(key, known);
  return known;
}
