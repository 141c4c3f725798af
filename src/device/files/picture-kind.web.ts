import { fetchStart, isBitmap, type PictureKind } from './picture-start';

/** The largest picture that is drawn. A browser draws each one at its full size first, with four bytes for a pixel. */
const MAX_PIXELS = 50_000_000;

/** Reads only the size of the picture, which is not drawn before it is in the page. */
async function pixelsOf(uri: string): Promise<number> {
  const picture = new Image();
  await new Promise((resolve, reject) => {
    picture.onload = resolve;
    picture.onerror = reject;
    picture.src = uri;
  });
  return picture.naturalWidth * picture.naturalHeight;
}

export async function pictureKindOf(uri: string): Promise<PictureKind> {
  if (!isBitmap(await fetchStart(uri))) return 'other';
  return (await pixelsOf(uri)) > MAX_PIXELS ? 'huge' : 'bitmap';
}
