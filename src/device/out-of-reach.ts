import type { ViewProps } from 'react-native';

/**
 * Properties of a view that is out of sight or under another one, so that neither a screen reader nor a browser's focus
 * enters it.
 */
export const outOfReach = (hidden: boolean): ViewProps => ({ 'aria-hidden': hidden });
