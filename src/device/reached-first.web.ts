import type { View } from 'react-native';

/** A browser goes by the order of the elements. None of those beside this one may come or go. */
export function reachedFirst(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.parentElement?.prepend(element);
}
