import type { ViewProps } from 'react-native';

/** A page has no say in what a browser does at its edges. */
export const BackGestureShield = (_props: ViewProps) => null;
