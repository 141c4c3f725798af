import type { ViewProps } from 'react-native';

/** Gives a control keys of its own, by their names. The system's keyboard focus presses and adjusts controls by itself. */
export const onKeys = (_actions: Record<string, () => void>): ViewProps => ({});
