import type { ViewProps, ViewStyle } from 'react-native';

/**
 * Keeps a browser from scrolling with the finger and from selecting text. Keys and screen readers skip the view, since they
 * can't hold it.
 */
export const keepsTouch: ViewProps = {
  'aria-hidden': true,
  tabIndex: -1,
  style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
};
