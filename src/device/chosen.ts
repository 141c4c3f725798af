import type { ViewProps } from 'react-native';

/** The properties of a button that stands for a choice. A screen reader says whether it is the one that is chosen. */
export const chosen = (isChosen?: boolean): ViewProps => ({ 'aria-selected': isChosen });
