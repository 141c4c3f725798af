import { File, Paths } from 'expo-file-system';

/** Puts a text into the app's own folder, in place of an older one. */
export function writeDocument(name: string, text: string) {
  const file = new File(Paths.document, name);
  if (!file.exists) file.create();
  file.writeSync(text);
}
