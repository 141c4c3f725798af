import type { KeyboardEvent } from 'react';
import type { ViewProps } from 'react-native';

export const onKeys = (actions: Record<string, () => void>) =>
  ({
    tabIndex: 0,
    onKeyDown: (event: KeyboardEvent) => {
      if (!Object.hasOwn(actions, event.key)) return;
      // Otherwise the space bar would scroll the page as well.
      event.preventDefault();
      actions[event.key]();
    },
  }) as ViewProps;
