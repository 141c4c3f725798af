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
      if (event.button !== 2 && !event.ctrlKey) return;
      // The browser's menu has "Paste" only for a field that it opens on, and that has the focus.
      event.preventDefault();
      openField();
    },
  }) as ViewProps;
