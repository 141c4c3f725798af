import type { KeyboardEvent, MouseEvent } from 'react';
import type { ViewProps } from 'react-native';

import type { RowActions } from './mouse-and-keys';

const STEPS: Partial<Record<string, number>> = { ArrowUp: -1, ArrowDown: 1 };

/** The right mouse button and the menu key open the menu, and the arrow keys move the row while Alt is held. */
export const mouseAndKeys = ({ onMenu, onMove }: RowActions) =>
  ({
    onContextMenu: (event: MouseEvent<Element, PointerEvent>) => {
      // A long press of a finger lifts the row, and opens no menu.
      if (!onMenu || event.nativeEvent.pointerType === 'touch') return;
      event.preventDefault();
      onMenu();
    },
    onKeyDown: (event: KeyboardEvent) => {
      const step = event.altKey && STEPS[event.key];
      if (!onMove || !step) return;
      event.preventDefault();
      onMove(step);
    },
  }) as ViewProps;
