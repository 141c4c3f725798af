import type { EntryExitAnimationFunction, LayoutAnimation } from 'react-native-reanimated';

/** Makes a transition with which a view comes or goes, from its first values and their animations. */
export const viewTransition = (start: () => LayoutAnimation): EntryExitAnimationFunction => start;

/** The properties of a view that enters with a transition. */
export const entersWith = (transition: EntryExitAnimationFunction) => ({ entering: transition, enterStyle: undefined });
