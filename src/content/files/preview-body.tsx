import { View } from 'react-native';

import type { PreviewFile } from './file-preview-store';
import { ImagePreview } from './image-preview';
import type { LoadFailure } from './load-failure';
import { LoadOnPress } from './load-on-press';
import { MediaPreview } from './media-preview';
import { PdfPreview } from './pdf-preview';
import { previewKindOf } from './preview-kind';
import { TextPreview } from './text-preview';
import { UnsupportedCard } from './unsupported-card';

interface PreviewBodyProps {
  file: PreviewFile;
  /** The height of the buttons that cover the lower edge. Pictures go on below them, all else ends above. */
  bottomInset: number;
  onDownload: () => void;
}

/** The file itself, or why it can't be shown. */
export function PreviewBody({ file, bottomInset, onDownload }: PreviewBodyProps) {
  const { url, name, mimeType, mayChange } = file;
  const kind = previewKindOf(mimeType, name);
  const renderFallback = (failure?: LoadFailure) => (
    <UnsupportedCard name={name} failure={failure} onDownload={onDownload} />
  );
  const body = () => {
    switch (kind) {
      case 'image':
        return <ImagePreview url={url} name={name} mayChange={mayChange} renderFallback={renderFallback} />;
      case 'video':
      case 'audio':
        return <MediaPreview url={url} kind={kind} renderFallback={renderFallback} />;
      case 'pdf':
        return <PdfPreview url={url} renderFallback={renderFallback} />;
      case 'markdown':
      case 'text':
        return <TextPreview file={file} markdown={kind === 'markdown'} renderFallback={renderFallback} />;
      default:
        return renderFallback();
    }
  };
  return (
    <View style={{ flex: 1, paddingBottom: kind === 'image' ? 0 : bottomInset }}>
      <LoadOnPress url={url} style={{ flex: 1, borderWidth: 0 }}>
        {body()}
      </LoadOnPress>
    </View>
  );
}
