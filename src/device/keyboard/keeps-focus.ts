import type { ViewProps } from 'react-native';

/** A press on what is in such a view leaves the focus in the text field, as Android's presses do by themselves. */
export const keepsFocus: ViewProps = {};
