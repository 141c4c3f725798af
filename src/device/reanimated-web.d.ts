declare module 'react-native-reanimated/lib/module/layoutReanimation/web' {
  /** Notes where a view stands, for its exiting transition. */
  export function saveSnapshot(view: HTMLElement): void;
}
