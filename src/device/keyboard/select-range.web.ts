import type { TextInput } from 'react-native';

/** The input is the browser's own there. */
export const selectRange = (input: TextInput, start: number, end: number) =>
  (input as unknown as HTMLTextAreaElement).setSelectionRange(start, end);
