import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';

import { updateUserAvatar } from '@/api/user/update-user-avatar';
import { inTurn } from '@/shell/in-turn';
import { deletePictures } from '@/shell/session/account-data';

interface PickedImage {
  uri: string;
  name: string;
  mimeType: string;
  /** Only set in a browser, which sends this file, because it can't read one from an address. */
  file?: File;
}

/**
 * Lets the user choose a picture and cut it to a square. Gives undefined if they cancel or don't allow access to their
 * pictures.
 */
export async function pickAvatar(): Promise<PickedImage | undefined> {
  const { granted } = await requestMediaLibraryPermissionsAsync();
  if (!granted) return undefined;
  const { assets } = await launchImageLibraryAsync({
    mediaTypes: ['images'],
    allowsEditing: true,
    aspect: [1, 1],
    quality: 0.9,
  });
  if (!assets?.length) return undefined;
  const [{ uri, fileName, mimeType, file }] = assets;
  return { uri, name: fileName || `avatar-${Date.now()}.jpg`, mimeType: mimeType || 'image/jpeg', file };
}

export const avatarPart = ({ uri, name, mimeType }: PickedImage) => ({ uri, name, type: mimeType });

export function avatarForm(image: PickedImage): FormData {
  const form = new FormData();
  // On a phone, the system reads the file whose address is in this part of the form.
  form.append('file', image.file ?? (avatarPart(image) as unknown as Blob));
  return form;
}

export async function uploadAvatar(image: PickedImage) {
  await inTurn('account-photo', async () => updateUserAvatar(avatarForm(image)));
  // The server may use the same address for the new picture. Without this, the next start would show the old one from the
  // cache.
  await deletePictures().catch(() => {});
}
