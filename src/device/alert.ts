import { Alert } from 'react-native';

import { alertClose } from './alert-close';

export interface AlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/**
 * The system's own dialog. Without buttons it has one that closes it. To leave it is to press the one that cancels; where
 * none does, the user has to choose.
 */
export function showAlert(title: string, message?: string, buttons: AlertButton[] = [alertClose]) {
  const cancel = buttons.find((button) => button.style === 'cancel' || button === alertClose);
  Alert.alert(title, message, buttons, { cancelable: cancel !== undefined, onDismiss: cancel?.onPress });
}
