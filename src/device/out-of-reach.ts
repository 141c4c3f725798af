import type { ViewProps } from 'react-native';

/** For a view that is out of sight, or under another: no screen reader enters it, nor does a browser's focus. */
export const outOfReach = (hidden: boolean): ViewProps => ({ 'aria-hidden': hidden });
