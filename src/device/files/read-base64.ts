import { File } from 'expo-file-system';

/** The bytes of a local file. */
export const readBase64 = (uri: string): Promise<string> => new File(uri).base64();
