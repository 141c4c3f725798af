import { BackHandler } from 'react-native';

/** Calls the listener when the user presses "back". While it listens, nothing else hears of that. */
export function onBackRequest(listener: () => void) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return remove;
}

/** The same for a phone's button. A browser's escape key closes something, but leaves no screen. */
export const onBackButton = onBackRequest;
