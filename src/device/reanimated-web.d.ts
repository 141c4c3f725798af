declare module 'react-native-reanimated/lib/module/layoutReanimation/web' {
  /** Notes where a view stands, for its exiting transition. */
  export function saveSnapshot(view: HTMLElement): void;
}

declare module 'react-native-reanimated/lib/module/layoutReanimation/web/componentStyle' {
  interface Place {
    top: number;
    left: number;
    width: number;
    height: number;
  }
  /** Where each view stood, in the window. */
  export const snapshots: WeakMap<HTMLElement, Place>;
  export function setElementPosition(view: HTMLElement, place: Place): void;
}
