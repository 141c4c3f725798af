import { AppState, codegenNativeCommands, type TextInput } from 'react-native';

/** Longer than the system takes to give the focus to the window below a sheet that has closed. */
const PATIENCE_MS = 1000;

// `focus` of a field does nothing when that has the focus, even where the keyboard is away.
const { focus: askForKeyboard } = codegenNativeCommands<{ focus: (field: TextInput) => void }>({
  supportedCommands: ['focus'],
});

/**
 * Gives a field the focus, and with it the keyboard. The system ignores a field that asks for that before its window has the
 * focus, as right after a sheet has closed: so the field then asks again.
 */
export function focusField(field: TextInput) {
  if (field.isFocused()) askForKeyboard(field);
  else field.focus();
  const subscription = AppState.addEventListener('focus', () => field.isFocused() && askForKeyboard(field));
  setTimeout(() => subscription.remove(), PATIENCE_MS);
}
