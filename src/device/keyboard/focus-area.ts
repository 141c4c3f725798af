import type { TextInputProps, ViewProps } from 'react-native';

/** Tells when a field is left. */
export const focusArea = (onLeave: () => void): { field: Pick<TextInputProps, 'onBlur'>; around: ViewProps } => ({
  field: { onBlur: onLeave },
  around: {},
});
