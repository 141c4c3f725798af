import { useEffect, useEffectEvent, useState } from 'react';

import { HtmlView } from '@/device/views/html-view';
import { PLAIN_USER_AGENT } from '@/shell/user-agent';

import { drawingPage } from './media-page';
import type { Size } from './zoom-geometry';

/**
 * Writes the drawing into an address of its own: the page that shows the drawing has no session with which it could load the
 * file.
 */
async function readDrawing(url: string, signal: AbortSignal): Promise<string> {
  if (url.startsWith('data:')) return url.replace(/^data:[^;,]*/, 'data:image/svg+xml');
  const response = await fetch(url, { signal });
  if (!response.ok) throw new Error(`HTTP ${response.status}`);
  return `data:image/svg+xml,${encodeURIComponent(await response.text())}`;
}

interface DrawingProps {
  url: string;
  onLoad: (size: Size) => void;
  onError: () => void;
}

/**
 * Shows a drawing (SVG) in a web page. Drawing it may take forever, if its maker wants that, and a web page mostly runs in a
 * process of its own.
 */
export function Drawing({ url, onLoad, onError }: DrawingProps) {
  const [source, setSource] = useState<string>();
  const fail = useEffectEvent(onError);
  useEffect(() => {
    const request = new AbortController();
    readDrawing(url, request.signal).then(setSource, () => request.signal.aborted || fail());
    return () => request.abort();
  }, [url]);

  const receive = (message: string) => {
    const [width, height] = message.split(' ').map(Number);
    if (message === 'error') onError();
    else onLoad({ width, height });
  };
  return source && <HtmlView html={drawingPage(source)} userAgent={PLAIN_USER_AGENT} onMessage={receive} />;
}
