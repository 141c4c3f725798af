import type { ViewProps } from 'react-native';

/** In a browser, only tabs and options can be "selected". A chosen button is "pressed". */
export const chosen = (isChosen?: boolean) => ({ 'aria-pressed': isChosen }) as ViewProps;
