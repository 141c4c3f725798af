import { type RefObject, useEffect, useEffectEvent } from 'react';
import type { TextInput } from 'react-native';

import type { PastedFile } from './pasted-files';

export function usePastedFiles(input: RefObject<TextInput | null>, onFiles: (files: PastedFile[]) => unknown) {
  const receive = useEffectEvent((event: ClipboardEvent) => {
    const { files, types } = event.clipboardData!;
    // Copied cells and paragraphs come with a picture of themselves; their text is what is meant.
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
