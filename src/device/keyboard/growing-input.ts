import type { TextStyle } from 'react-native';

/** Lets a text field of several lines grow with its text, as Android's do by themselves. */
export const growsWithText: TextStyle = {};
