import type { TextStyle } from 'react-native';

export const growsWithText = { fieldSizing: 'content' } as TextStyle;
