import { BackHandler } from 'react-native';

/** Calls back when the user asks to leave what is in front, which then stays the only one to hear of it. */
export function onBackRequest(listener: () => void) {
  const { remove } = BackHandler.addEventListener('hardwareBackPress', () => {
    listener();
    return true;
  });
  return remove;
}
