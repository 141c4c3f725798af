import { Directory, File, Paths } from 'expo-file-system';

/** Wraps the recorded file so that it can be sent. The system reads the file itself. */
export const openRecording = async (uri: string) =>
  ({ uri, name: 'voice-input.m4a', type: 'audio/mp4' }) as unknown as Blob;

export function deleteRecording(uri: string) {
  try {
    new File(uri).delete();
  } catch {
    // If the microphone failed, there is no file.
  }
}

/** Deletes all recordings, also those that were left when the system ended the client while it listened. */
export function deleteRecordings() {
  const folder = new Directory(Paths.cache, 'Audio');
  if (folder.exists) folder.delete();
}
