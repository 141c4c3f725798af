import type { ComponentProps } from 'react';

import type { WebView as NativeWebView } from './web-view';

function addressOf(frame: HTMLIFrameElement): string {
  try {
    return frame.contentWindow!.location.href;
  } catch {
    // A page of another site keeps it to itself.
    return 'about:blank';
  }
}

export const WebView = ({ url, onSettled }: ComponentProps<typeof NativeWebView>) => (
  <iframe
    src={url}
    style={{ border: 0, width: '100%', height: '100%' }}
    onLoad={({ currentTarget }) => onSettled(addressOf(currentTarget))}
  />
);
