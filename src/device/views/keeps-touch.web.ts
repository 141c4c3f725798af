import type { MouseEvent } from 'react';
import type { ViewProps, ViewStyle } from 'react-native';

/**
 * Keeps a browser from scrolling with the finger and from selecting text. Keys and screen readers skip the view, since they
 * can't hold it.
 */
export const keepsTouch = (openField: () => void) =>
  ({
    'aria-hidden': true,
    tabIndex: -1,
    style: { touchAction: 'none', userSelect: 'none' } as ViewStyle,
    onMouseDown(event: MouseEvent) {
      // The view would take the focus, which then goes on to the field, and that ends the hold.
      event.preventDefault();
      // The browser's menu has "Paste" only if it opens on a field that has the focus.
      if (event.button === 2 || event.ctrlKey) openField();
    },
  }) as ViewProps;
