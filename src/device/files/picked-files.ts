import { Directory, File, Paths } from 'expo-file-system';
import { ImageManipulator, SaveFormat } from 'expo-image-manipulator';

import { EXIF_WITHIN, withExifOf } from './exif';
import { bitmapTypeOf, nameFor, START_LENGTH } from './picture-start';
import { readStart } from './read-start';

/** Where the system's pickers put a copy of each picture and file that the user chose, and the camera its photos. */
const PICTURES = 'ImagePicker';
/** With the one for photos that were encoded anew. */
const FOLDERS = [PICTURES, 'DocumentPicker', 'ImageManipulator'];

/** The copies are kept for so long. By then, the server has the files that were sent. */
const KEPT_MS = 24 * 60 * 60 * 1000;

export interface PickedPicture {
  uri: string;
  name: string;
  mimeType: string;
  /** In bytes. */
  size?: number;
}

/** Gives the address of a smaller copy. */
async function encodePhoto(uri: string, quality: number): Promise<string> {
  const context = ImageManipulator.manipulate(uri);
  const image = await context.renderAsync();
  const saved = await image.saveAsync({ format: SaveFormat.JPEG, compress: quality });
  // Each holds the whole photo in memory.
  context.release();
  image.release();
  const copy = new File(saved.uri);
  copy.write(withExifOf(readStart(uri, EXIF_WITHIN), await copy.bytes()));
  new File(uri).delete();
  return saved.uri;
}

/**
 * What is sent of a picture: a photo as a JPEG, which everybody can show, and anything else as it is. As a JPEG, a GIF would
 * stand still, and a drawing lose its transparency. Name and type are those of what is in the file.
 */
export async function toSentPicture(picture: PickedPicture, quality: number): Promise<PickedPicture> {
  let { uri } = picture;
  let type = bitmapTypeOf(readStart(uri, START_LENGTH));
  if (type === 'image/jpeg' || type === 'image/heic') {
    try {
      uri = await encodePhoto(uri, quality);
      type = 'image/jpeg';
    } catch {
      // The phone can't read every photo. It is sent as it is, then.
    }
  }
  return type ? { uri, name: nameFor(type, picture.name), mimeType: type, size: new File(uri).size } : picture;
}

function filesIn(name: string): File[] {
  const folder = new Directory(Paths.cache, name);
  return folder.exists ? folder.list().filter((entry) => entry instanceof File) : [];
}

const timeOf = (file: File) => file.modificationTime ?? 0;

/** The address of the first picture that came after this time. */
export function findPicture(since: number): string | undefined {
  // A camera that was left without a photo leaves an empty file.
  const later = filesIn(PICTURES).filter((file) => file.size && timeOf(file) >= since);
  return later.sort((a, b) => timeOf(a) - timeOf(b))[0]?.uri;
}

export function deleteOldPickedFiles() {
  const since = Date.now() - KEPT_MS;
  for (const file of FOLDERS.flatMap(filesIn)) if (timeOf(file) < since) file.delete();
}

export function deletePickedFiles() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
