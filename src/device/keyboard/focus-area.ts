import type { TextInputProps, ViewProps } from 'react-native';

/** Calls `onLeave` when the user leaves a text field. `around` is for the view that holds the field and its buttons. */
export const focusArea = (onLeave: () => void): { field: Pick<TextInputProps, 'onBlur'>; around: ViewProps } => ({
  field: { onBlur: onLeave },
  around: {},
});
