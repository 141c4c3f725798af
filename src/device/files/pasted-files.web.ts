import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { TextInput } from 'react-native';

import type { PastedFile } from './pasted-files';

export function usePastedFiles(input: RefObject<TextInput | null>, onFiles: (files: PastedFile[]) => unknown) {
  const receive = useEffectEvent((event: ClipboardEvent) => {
    const { files, types } = event.clipboardData!;
    // Copied cells and paragraphs also hold a picture of themselves. The user means their text.
    if (!files.length || types.includes('text/plain')) return;
    event.preventDefault();
    onFiles(
      [...files].map((file) => ({
        uri: URL.createObjectURL(file),
        name: file.name,
        mimeType: file.type || 'application/octet-stream',
        size: file.size,
      })),
    );
  });
  useEffect(() => {
    const field = input.current as unknown as HTMLElement;
    const listener = (event: ClipboardEvent) => receive(event);
    field.addEventListener('paste', listener);
    return () => field.removeEventListener('paste', listener);
  }, [input]);
}
