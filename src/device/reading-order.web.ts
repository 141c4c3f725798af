import type { StyleProp, View, ViewProps, ViewStyle } from 'react-native';

export const readTogether: ViewStyle = {};
export const readBelow = {};

/** Moves the view before those beside it, which must stay the same as long as it is there. */
function moveFirst(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.parentElement?.prepend(element);
}

export const readFirst = (style: StyleProp<ViewStyle>): ViewProps => ({ ref: moveFirst, style }) as ViewProps;

export const rowAt = (y: number): ViewStyle => ({ top: 0, transform: [{ translateY: y }] });
