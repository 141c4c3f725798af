import { findPicture, keepPhoto } from '@/device/files/picked-files';
import { startStore } from '@/device/key-value-store';
import { onAccountGone } from '@/shell/session/account-data';

import { CAMERA_STORAGE_KEY } from './old-files';
import { type PickedFile, takePhoto } from './pick-files';

/**
 * Finds a photo that nobody has received. Android may end the client while the camera is in front. The photo then stays in
 * the cache, and waits here for the composer that it was taken for.
 */
function findLostPhoto() {
  const stored = startStore.getItem(CAMERA_STORAGE_KEY);
  if (!stored) return undefined;
  // The name of a place may have blanks in it, too.
  const [, since, place] = /^(\d+) (.*)/.exec(stored) ?? [];
  const uri = findPicture(Number(since));
  if (uri) return { place, file: { uri, name: `photo-${since}.jpg`, mimeType: 'image/jpeg' } };
  startStore.removeItem(CAMERA_STORAGE_KEY);
  return undefined;
}

const keep = (photo: PickedFile): PickedFile => ({ ...photo, uri: keepPhoto(photo.uri) });

let lost = findLostPhoto();
onAccountGone(() => (lost = undefined));

/** Gives the photo that was taken for the composer at this place, if the system ended the client meanwhile. */
export function takeLostPhoto(place: string): PickedFile | undefined {
  if (lost?.place !== place) return undefined;
  const { file } = lost;
  lost = undefined;
  startStore.removeItem(CAMERA_STORAGE_KEY);
  return keep(file);
}

export async function takePhotoFor(place: string): Promise<PickedFile[]> {
  startStore.setItem(CAMERA_STORAGE_KEY, `${Date.now()} ${place}`);
  try {
    return (await takePhoto()).map(keep);
  } finally {
    startStore.removeItem(CAMERA_STORAGE_KEY);
  }
}
