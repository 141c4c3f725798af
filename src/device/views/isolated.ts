import type { TextStyle, ViewStyle } from 'react-native';

/** For a view whose place and size are given: what changes in it has no effect on the views around it. */
export const isolated: ViewStyle = {};

/** For a view that changes in every frame, over others that are costly to draw. */
export const drawnApart: ViewStyle = {};

/** For a text of anybody's that is as wide as its words want. */
export const breaksAnywhere: TextStyle = {};
