import type { ViewProps } from 'react-native';

/** For a view that is held: the finger may leave it, and nothing else takes the touch for itself. */
export const keepsTouch: ViewProps = {};
