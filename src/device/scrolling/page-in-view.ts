import type { NativeScrollEvent } from 'react-native';

/** Which page of a pager is in view. -1 while the pager has another width than its pages: they are about to follow. */
export function pageInView({ contentOffset, layoutMeasurement }: NativeScrollEvent, pageWidth: number) {
  // A browser that gets another size may tell the client late, when it has already moved what lies in the pager.
  if (Math.abs(layoutMeasurement.width - pageWidth) > 1) return -1;
  return Math.round(contentOffset.x / pageWidth);
}
