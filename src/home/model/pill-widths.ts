import { control, spacing } from '@/ui/theme';

/** The width of the control that chooses a page of the home. */
export const HOME_PILL_WIDTH = 244;
/** The width that the buttons on both sides of the home's top bar leave for that control. */
export const homePillWidth = (columnWidth: number) =>
  Math.min(HOME_PILL_WIDTH, columnWidth - 2 * (spacing.lg + control.button + spacing.md));

export const SIDEBAR_PILL_MIN_WIDTH = 150;

export const SIDEBAR_HEADER = { inset: spacing.md, gap: spacing.sm };

/** The width that the buttons on both sides of the sidebar's header leave for that control. */
export function sidebarPillWidth(columnWidth: number): number {
  const beside = SIDEBAR_HEADER.inset + control.button + SIDEBAR_HEADER.gap + spacing.md;
  return Math.max(SIDEBAR_PILL_MIN_WIDTH, Math.min(HOME_PILL_WIDTH, columnWidth - 2 * beside));
}
