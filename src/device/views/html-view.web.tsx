import { type ComponentProps, useEffect, useEffectEvent, useRef } from 'react';

import type { HtmlView as NativeHtmlView } from './html-view';

const BRIDGE = `<script>ReactNativeWebView = { postMessage: (message) => parent.postMessage(message, '*') }</script>`;

export function HtmlView({ html, baseUrl, onMessage }: ComponentProps<typeof NativeHtmlView>) {
  const frame = useRef<HTMLIFrameElement>(null);
  const receive = useEffectEvent(({ source, data }: MessageEvent) => {
    if (source === frame.current?.contentWindow) onMessage(data);
  });
  useEffect(() => {
    const listener = (event: MessageEvent) => receive(event);
    window.addEventListener('message', listener);
    return () => window.removeEventListener('message', listener);
  }, []);
  return (
    <iframe
      ref={frame}
      srcDoc={html.replace(/^<!doctype html>/i, `$&${BRIDGE}`)}
      // A browser may run a page that belongs to no site in a process of its own.
      sandbox={baseUrl ? undefined : 'allow-scripts'}
      allow="autoplay; fullscreen"
      style={{ flex: 1, border: 0, background: '#000' }}
    />
  );
}
