import type { EntryExitAnimationFunction, LayoutAnimation } from 'react-native-reanimated';

/** An entering or exiting transition of a view, from its first values and their animations. */
export const viewTransition = (start: () => LayoutAnimation): EntryExitAnimationFunction => start;
