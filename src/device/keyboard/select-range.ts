import type { TextInput } from 'react-native';

export const selectRange = (input: TextInput, start: number, end: number) => input.setSelection(start, end);
