import type { ViewProps } from 'react-native';

/** For a button that stands for a choice: a screen reader tells whether it is the one in force. */
export const chosen = (isChosen?: boolean): ViewProps => ({ 'aria-selected': isChosen });
