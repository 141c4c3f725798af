import { control, spacing } from '@/ui/theme';

/** Of the control that chooses the page of the home. */
export const HOME_PILL_WIDTH = 244;
/** What the buttons on both sides leave of the home's top bar. */
export const homePillWidth = (columnWidth: number) =>
  Math.min(HOME_PILL_WIDTH, columnWidth - 2 * (spacing.lg + control.button + spacing.md));

export const SIDEBAR_PILL_MIN_WIDTH = 150;

export const SIDEBAR_HEADER = { inset: spacing.md, gap: spacing.sm };

/** What the buttons on both sides leave of the sidebar's header. */
export function sidebarPillWidth(columnWidth: number): number {
  const beside = SIDEBAR_HEADER.inset + control.button + SIDEBAR_HEADER.gap + spacing.md;
  return Math.max(SIDEBAR_PILL_MIN_WIDTH, Math.min(HOME_PILL_WIDTH, columnWidth - 2 * beside));
}
