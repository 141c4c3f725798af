import { reloadAppAsync } from 'expo';
import { useEffect } from 'react';

import { findPicture, keepPhoto } from '@/device/files/picked-files';

/** Since when the system's camera or its pictures are in front. */
let openSince: number | undefined;

/** Waits for what the user takes or chooses there. */
export async function fromPicker<Result>(answer: Promise<Result>): Promise<Result> {
  openSince = Date.now();
  try {
    return await answer;
  } finally {
    openSince = undefined;
  }
}

/**
 * Android may make the app's window anew behind the camera, while the script goes on. The library never answers then, and opens
 * neither the camera nor the pictures again. So the client begins anew, as if the system had ended it, and finds the photo.
 */
export function OpenPicker() {
  useEffect(() => {
    if (!openSince) return;
    const photo = findPicture(openSince);
    // When the script ends, the library deletes its own file.
    if (photo) keepPhoto(photo);
    void reloadAppAsync();
  }, []);
  return null;
}
