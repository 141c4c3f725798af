import type { ViewProps } from 'react-native';

/** In a browser only tabs and options are selected, and a button is pressed. */
export const chosen = (isChosen?: boolean) => ({ 'aria-pressed': isChosen }) as ViewProps;
