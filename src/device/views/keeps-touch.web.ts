import type { ViewProps, ViewStyle } from 'react-native';

/** A browser would scroll with the finger, or select text. Its keys can't hold anything, so they pass such a view by. */
export const keepsTouch: ViewProps = {
  tabIndex: -1,
  style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
};
