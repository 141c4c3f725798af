import type { TextStyle, ViewStyle } from 'react-native';

/** For a view with a given place and size: changes inside it have no effect on the views around it. */
export const isolated: ViewStyle = {};

/** For a view that changes in every frame and lies over views that are costly to draw. */
export const drawnApart: ViewStyle = {};

/** For a text that anybody may have written, in a box as wide as its words. */
export const breaksAnywhere: TextStyle = {};
