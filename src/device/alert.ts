import { Alert } from 'react-native';

import { alertClose } from './alert-close';

export interface IAlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** The system's own dialog. Without buttons it has one that closes it. To leave it is to press the one that cancels. */
export const showAlert = (title: string, message?: string, buttons: IAlertButton[] = [alertClose]) =>
  Alert.alert(title, message, buttons, {
    cancelable: true,
    onDismiss: buttons.find(({ style }) => style === 'cancel')?.onPress,
  });
