import type { ViewProps } from 'react-native';

export interface RowActions {
  onMenu?: () => void;
  /** Puts the row so many places further down, or up when negative. */
  onMove?: (places: number) => void;
}

/** What a mouse and a keyboard can do with a row besides pressing it. A finger has gestures for that. */
export const mouseAndKeys = (_actions: RowActions): ViewProps => ({});
