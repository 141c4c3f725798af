import { launchImageLibraryAsync, requestMediaLibraryPermissionsAsync } from 'expo-image-picker';

import { updateUserAvatar } from '@/api/user/update-user-avatar';
import { inTurn } from '@/shell/in-turn';
import { deletePictures } from '@/shell/session/account-data';

interface PickedImage {
  uri: string;
  name: string;
  mimeType: string;
  /** What a browser sends: it cannot read the address. */
  file?: File;
}

/** A square picture from the library; nothing when the user gives up or has forbidden it. */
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
  // The system reads the file of a part that names one.
  form.append('file', image.file ?? (avatarPart(image) as unknown as Blob));
  return form;
}

export async function uploadAvatar(image: PickedImage) {
  await inTurn('account-photo', async () => updateUserAvatar(avatarForm(image)));
  // The server may keep the address, under which the next start would find the former picture.
  await deletePictures().catch(() => {});
}
