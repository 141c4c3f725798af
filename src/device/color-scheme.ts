import { Appearance } from 'react-native';

export { useColorScheme } from 'react-native';

/** Sets whether the system's own dialogs are light or dark, as the user has chosen for the client. */
export const setDialogAppearance = (appearance: 'system' | 'light' | 'dark') =>
  Appearance.setColorScheme(appearance === 'system' ? 'unspecified' : appearance);
