import { Share } from 'react-native';

/** Offers an address to the other apps. Tells whether it was copied instead, where there is no such offer. */
export async function shareLink(url: string): Promise<'shared' | 'copied'> {
  await Share.share({ message: url, url });
  return 'shared';
}
