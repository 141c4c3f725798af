import { Appearance } from 'react-native';

export { useColorScheme } from 'react-native';

/** Has the system's own dialogs look as the user wants the client to. */
export const setDialogAppearance = (appearance: 'system' | 'light' | 'dark') =>
  Appearance.setColorScheme(appearance === 'system' ? 'unspecified' : appearance);
