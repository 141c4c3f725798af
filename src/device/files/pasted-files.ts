import type { RefObject } from 'react';
import type { TextInput } from 'react-native';

export interface PastedFile {
  uri: string;
  name: string;
  mimeType: string;
  size: number;
}

/** Hands on the files that are pasted into a text field. Android's own text fields take pasted text only. */
export function usePastedFiles(_input: RefObject<TextInput | null>, _onFiles: (files: PastedFile[]) => unknown) {}
