import type { ViewProps, ViewStyle } from 'react-native';

/** A browser would scroll with the finger, or select text. Its keys and its screen reader can't hold anything, and pass by. */
export const keepsTouch: ViewProps = {
  'aria-hidden': true,
  tabIndex: -1,
  style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
};
