import { Alert } from 'react-native';

import { alertClose } from './alert-close';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/**
 * Shows the system's own dialog. Without given buttons it has one that closes it. Leaving the dialog in another way, such as
 * with "back", counts as the button that cancels. If there is none, the user has to press a button.
 */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [alertClose]) {
  const cancel = buttons.find((button) => button.style === 'cancel' || button === alertClose);
  Alert.alert(title, message, buttons, { cancelable: cancel !== undefined, onDismiss: cancel?.onPress });
}
