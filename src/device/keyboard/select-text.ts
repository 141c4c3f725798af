import type { TextInput } from 'react-native';

export const selectText = (input: TextInput, start: number, end: number) => input.setSelection(start, end);
