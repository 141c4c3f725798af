import type { View } from 'react-native';

/**
 * Moves the view before those beside it, because a browser's focus follows the order of the elements. Those beside it must
 * stay the same as long as it is there.
 */
export function reachedFirst(view: View | null) {
  const element = view as unknown as HTMLElement | null;
  element?.parentElement?.prepend(element);
}
