import type { View, ViewProps } from 'react-native';

export const outOfReach = (hidden: boolean): ViewProps & { ref: (view: View | null) => void } => ({
  'aria-hidden': hidden,
  ref: (view) => {
    if (view) (view as unknown as HTMLElement).inert = hidden;
  },
});
