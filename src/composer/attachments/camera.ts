import { findPicture, keepPhoto } from '@/device/files/picked-files';
import { startStore } from '@/device/key-value-store';
import { onAccountGone } from '@/shell/session/account-data';

import { type PickedFile, takePhoto } from './pick-files';

/** The store deletes all entries with this beginning together with the account. */
const STORAGE_KEY = 'orvane.mobile.camera.v1';

/**
 * Finds a photo that nobody has received. Android may end the client while the camera is in front. The photo then stays in
 * the cache, and waits here for the composer that it was taken for.
 */
function findLostPhoto() {
  const stored = startStore.getItem(STORAGE_KEY);
  if (!stored) return undefined;
  const [since, place] = stored.split(' ');
  const uri = findPicture(Number(since));
  if (uri) return { place, file: { uri, name: `photo-${since}.jpg`, mimeType: 'image/jpeg' } };
  startStore.removeItem(STORAGE_KEY);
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
  startStore.removeItem(STORAGE_KEY);
  return keep(file);
}

export async function takePhotoFor(place: string): Promise<PickedFile[]> {
  startStore.setItem(STORAGE_KEY, `${Date.now()} ${place}`);
  try {
    return (await takePhoto()).map(keep);
  } finally {
    startStore.removeItem(STORAGE_KEY);
  }
}
