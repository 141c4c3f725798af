import { useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';

import { SeriesContext } from '@/device/double-tap';
import { Collapsible } from '@/ui/collapsible';
import { FadingView } from '@/ui/fading-view';
import { layoutSpring } from '@/ui/motion';
import { spacing } from '@/ui/theme';

import type { FileChip } from './attachments/attach-files';
import { AttachmentChip } from './attachments/attachment-chip';
import type { ComposerAttachment, ComposerToken } from './marker/composer-token';

interface ChipActions {
  onRemove: (key: string) => void;
  /** Uploads a file again. */
  onUpload?: (failed: FileChip) => void;
}

interface ChipShelfProps extends ChipActions {
  tokens: ComposerToken[];
}

/** The chips of a draft, in the order in which they were added. Many of them scroll, and leave the rest its room. */
export function ChipShelf({ tokens, ...actions }: ChipShelfProps) {
  const scroller = useRef<ScrollView>(null);
  const fullHeight = useRef(0);
  const showAdded = (_width: number, height: number) => {
    if (height > fullHeight.current) scroller.current?.scrollToEnd();
    fullHeight.current = height;
  };
  return (
    <Collapsible open={tokens.length > 0}>
      <ScrollView
        ref={scroller}
        nestedScrollEnabled
        keyboardShouldPersistTaps="handled"
        onContentSizeChange={showAdded}
        style={styles.window}
        contentContainerStyle={styles.shelf}
      >
        <SeriesContext value="chips">
          {tokens.map((token) => (
            <FadingView key={token.key} layout={layoutSpring}>
              <Chip token={token} {...actions} />
            </FadingView>
          ))}
        </SeriesContext>
      </ScrollView>
    </Collapsible>
  );
}

const canUploadAgain = (token: ComposerAttachment): token is FileChip =>
  token.status === 'failed' && token.uri !== undefined;

function Chip({ token, onRemove, onUpload }: ChipActions & { token: ComposerToken }) {
  const { t } = useTranslation();
  const name = token.kind === 'marker' ? token.label : token.name;
  const removal = { onRemove: () => onRemove(token.key), removeLabel: `${name}, ${t('composer.removeAttachment')}` };
  if (token.kind === 'marker')
    return <AttachmentChip {...removal} name={name} glyph={token.icon} emoji={token.emoji} />;
  return (
    <AttachmentChip
      {...removal}
      name={name}
      mimeType={token.mimeType}
      thumbnailUri={token.uri}
      uploading={token.status === 'uploading'}
      failed={token.status === 'failed'}
      onPress={onUpload && canUploadAgain(token) ? () => onUpload(token) : undefined}
      pressLabel={`${name}, ${t('composer.uploadFailed')}, ${t('common.retry')}`}
    />
  );
}

const styles = StyleSheet.create({
  // The last row that is seen is cut, however many lines the names take, which tells that there are more.
  window: { maxHeight: 160, marginBottom: spacing.sm },
  shelf: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4, columnGap: 6 },
});
