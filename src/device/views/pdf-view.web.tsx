import { type ComponentProps, useEffect, useEffectEvent } from 'react';

import type { PdfView as NativePdfView } from './pdf-view';

/** Shows the document in the browser's own viewer. Browsers on phones have none. */
export function PdfView({ uri, onError }: ComponentProps<typeof NativePdfView>) {
  const fail = useEffectEvent(onError);
  useEffect(() => {
    if (!navigator.pdfViewerEnabled) fail();
  }, []);
  // The type is given here, since some servers send documents without it.
  return <embed src={uri} type="application/pdf" style={{ flex: 1, border: 0, background: '#000' }} />;
}
