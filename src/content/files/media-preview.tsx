import { type ReactNode, useState } from 'react';

import { HtmlView } from '@/device/views/html-view';
import { useSessionStore } from '@/shell/session/session-store';
import { PLAIN_USER_AGENT } from '@/shell/user-agent';

import { type LoadFailure, probeFailure } from './load-failure';
import { mediaPage } from './media-page';

interface MediaPreviewProps {
  url: string;
  kind: 'video' | 'audio';
  renderFallback: (failure: LoadFailure) => ReactNode;
}

export function MediaPreview({ url, kind, renderFallback }: MediaPreviewProps) {
  const [failure, setFailure] = useState<LoadFailure>();
  const serverUrl = useSessionStore((state) => state.serverUrl);
  if (failure) return renderFallback(failure);
  return (
    <HtmlView
      html={mediaPage(url, kind)}
      baseUrl={serverUrl}
      userAgent={PLAIN_USER_AGENT}
      onMessage={() => void probeFailure(url).then(setFailure)}
    />
  );
}
