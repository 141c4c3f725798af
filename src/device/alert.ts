import { Alert } from 'react-native';

export interface IAlertButton {
  text: string;
  style?: 'default' | 'cancel' | 'destructive';
  onPress?: () => void;
}

/** The system's own dialog. Without buttons it has one that closes it. */
export const showAlert = (title: string, message?: string, buttons?: IAlertButton[]) =>
  Alert.alert(title, message, buttons);
