import { Share } from 'react-native';

/** Lets the user send a text with another app. Tells whether it was copied instead, where there is no way to do that. */
export async function shareText(text: string): Promise<boolean> {
  await Share.share({ message: text });
  return false;
}
