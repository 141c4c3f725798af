import { Directory, Paths } from 'expo-file-system';

/** Where the system's pickers put a copy of each picture and file that the user chose. */
const FOLDERS = ['ImagePicker', 'DocumentPicker'];

export function deletePickedFiles() {
  for (const name of FOLDERS) {
    const folder = new Directory(Paths.cache, name);
    if (folder.exists) folder.delete();
  }
}
