import type { TextInput } from 'react-native';

export const focusField = (field: TextInput) => field.focus();
