import { BackHandler } from 'react-native';

/** Calls the listener when the user presses "back". While it listens, nothing else hears of that. */
export function onBackRequest(listener: () => void) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return remove;
}
