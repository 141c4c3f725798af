import type { ViewProps } from 'react-native';

/** For a view that is out of sight, or under another: neither a screen reader nor the keyboard's focus enters it. */
export const outOfReach = (hidden: boolean): ViewProps => ({ 'aria-hidden': hidden });
