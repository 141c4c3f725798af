import type { View, ViewProps } from 'react-native';

import { goOnBeside } from './focus-return.web';

export const outOfReach = (hidden: boolean): ViewProps & { ref: (view: View | null) => void } => ({
  'aria-hidden': hidden,
  ref: (view) => {
    const element = view as unknown as HTMLElement | null;
    if (!element || element.inert === hidden) return;
    element.inert = hidden;
    if (element.contains(document.activeElement)) goOnBeside();
  },
});
