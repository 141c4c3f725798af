import type { TextInput } from 'react-native';

/** In a browser the ref holds the browser's own input element. */
export const selectRange = (input: TextInput, start: number, end: number) =>
  (input as unknown as HTMLTextAreaElement).setSelectionRange(start, end);
