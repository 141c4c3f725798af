import type { ViewProps } from 'react-native';

/** Properties of a view in which a press takes no focus from the text field. On Android no press does. */
export const keepsFocus: ViewProps = {};
