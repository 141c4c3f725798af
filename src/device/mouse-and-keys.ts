import type { ViewProps } from 'react-native';

export interface RowActions {
  onMenu?: () => void;
  /** Moves the row so many places down, or up if the number is negative. */
  onMove?: (places: number) => void;
}

/** What a mouse and a keyboard can do with a row besides pressing it. A finger has gestures for that. */
export const mouseAndKeys = (_actions: RowActions): ViewProps => ({});
