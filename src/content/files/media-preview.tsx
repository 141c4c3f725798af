import { type ReactNode, useState } from 'react';

import { HtmlView } from '@/device/views/html-view';

import { type LoadFailure, probeFailure } from './load-failure';
import { mediaPage } from './media-page';

interface MediaPreviewProps {
  url: string;
  kind: 'video' | 'audio';
  renderFallback: (failure: LoadFailure) => ReactNode;
}

export function MediaPreview({ url, kind, renderFallback }: MediaPreviewProps) {
  const [failure, setFailure] = useState<LoadFailure>();
  if (failure) return renderFallback(failure);
  return <HtmlView html={mediaPage(url, kind)} onMessage={() => void probeFailure(url).then(setFailure)} />;
}
