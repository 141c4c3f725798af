import type { NativeScrollEvent } from 'react-native';

/**
 * Whether the pages of a pager are as wide as the pager. A browser that gets another size may tell the client late, when it has
 * already moved what lies in the pager: that is no swipe to another page.
 */
export const pagesFit = ({ layoutMeasurement }: NativeScrollEvent, pageWidth: number) =>
  Math.abs(layoutMeasurement.width - pageWidth) <= 1;
