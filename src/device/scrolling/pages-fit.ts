import type { NativeScrollEvent } from 'react-native';

const isNear = (width: number, other: number) => Math.abs(width - other) <= 1;

/**
 * Whether a pager has this width, and room for so many pages of it. After a resize one has its new width before the other, and the
 * pager may then move by itself, of which the client hears late: that is no swipe to another page.
 */
export const pagesFit = ({ layoutMeasurement, contentSize }: NativeScrollEvent, pageWidth: number, pages: number) =>
  isNear(layoutMeasurement.width, pageWidth) && isNear(contentSize.width, pages * pageWidth);
