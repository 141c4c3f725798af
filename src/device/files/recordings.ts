import { Directory, File, Paths } from 'expo-file-system';

/** Stands for the recorded file in a form that is sent: the system reads it itself. */
export const openRecording = async (uri: string) =>
  ({ uri, name: 'voice-input.m4a', type: 'audio/mp4' }) as unknown as Blob;

export function deleteRecording(uri: string) {
  try {
    new File(uri).delete();
  } catch {
    // A microphone that failed has left no file.
  }
}

/** Also those of a client that ended while it listened. */
export function deleteRecordings() {
  const folder = new Directory(Paths.cache, 'Audio');
  if (folder.exists) folder.delete();
}
