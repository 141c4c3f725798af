import { type ComponentProps, useEffect, useEffectEvent } from 'react';

import type { PdfView as NativePdfView } from './pdf-view';

/** The browser's own viewer, which those on phones lack. */
export function PdfView({ uri, onError }: ComponentProps<typeof NativePdfView>) {
  const fail = useEffectEvent(onError);
  useEffect(() => {
    if (!navigator.pdfViewerEnabled) fail();
  }, []);
  // The type is said here, since servers send some documents without it.
  return <embed src={uri} type="application/pdf" style={{ flex: 1, border: 0, background: '#000' }} />;
}
