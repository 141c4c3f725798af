import { Directory, File, Paths } from 'expo-file-system';

/** Where the system's pickers put a copy of each picture and file that the user chose, and the camera its photos. */
const PICTURES = 'ImagePicker';
const FOLDERS = [PICTURES, 'DocumentPicker'];

/** The address of the first picture that came after this time. */
export function findPicture(since: number): string | undefined {
  const folder = new Directory(Paths.cache, PICTURES);
  const timeOf = (file: File) => file.modificationTime ?? 0;
  const pictures = folder.exists ? folder.list().filter((entry) => entry instanceof File) : [];
  // A camera that was left without a photo leaves an empty file.
  const later = pictures.filter((file) => file.size && timeOf(file) >= since);
  return later.sort((a, b) => timeOf(a) - timeOf(b))[0]?.uri;
}

export function deletePickedFiles() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
