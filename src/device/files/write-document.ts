import { File, Paths } from 'expo-file-system';

/** Puts a text into the app's own folder, in place of an older one. */
export const writeDocument = (name: string, text: string) => new File(Paths.document, name).writeSync(text);
