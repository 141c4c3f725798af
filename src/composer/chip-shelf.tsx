import { type RefObject, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet } from 'react-native';
import { useStore } from 'zustand';

import { SeriesContext } from '@/device/double-tap';
import { Collapsible } from '@/ui/collapsible';
import { FadingView } from '@/ui/fading-view';
import { layoutSpring } from '@/ui/motion';
import { spacing } from '@/ui/theme';

import { attachAgain, type FileChip } from './attachments/attach-files';
import { AttachmentChip } from './attachments/attachment-chip';
import type { DraftFieldHandle } from './draft-field';
import { type ComposerDraft, removeChip } from './drafts/composer-draft';
import type { ComposerAttachment, ComposerToken } from './marker/composer-token';

interface ChipShelfProps {
  draft: ComposerDraft;
  /** The base that the files are for. Without it, none is uploaded again. */
  baseId?: string;
  field: RefObject<DraftFieldHandle | null>;
}

/** The chips of a draft, in the order in which they were added. Many of them scroll, and leave the rest its room. */
export function ChipShelf(shelf: ChipShelfProps) {
  const tokens = useStore(shelf.draft, (now) => now.tokens);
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
              <Chip token={token} {...shelf} />
            </FadingView>
          ))}
        </SeriesContext>
      </ScrollView>
    </Collapsible>
  );
}

const canUploadAgain = (token: ComposerAttachment): token is FileChip =>
  token.status === 'failed' && token.uri !== undefined;

function Chip({ token, draft, baseId, field }: ChipShelfProps & { token: ComposerToken }) {
  const { t } = useTranslation();
  const name = token.kind === 'marker' ? token.label : token.name;
  const removal = {
    onRemove: () => {
      removeChip(draft, token.key);
      // Otherwise a blank would remove the next chip.
      field.current?.typeOn();
    },
    removeLabel: `${name}, ${t('composer.removeAttachment')}`,
  };
  if (token.kind === 'marker')
    return <AttachmentChip {...removal} name={name} glyph={token.icon} emoji={token.emoji} />;

  const uploadAgain = (chip: FileChip, base: string) => {
    attachAgain(draft, chip, base);
    // The chip is no button now, and the focus would go on to the one that removes it.
    field.current?.typeOn();
  };
  return (
    <AttachmentChip
      {...removal}
      name={name}
      mimeType={token.mimeType}
      thumbnailUri={token.uri}
      uploading={token.status === 'uploading'}
      failed={token.status === 'failed'}
      onPress={baseId && canUploadAgain(token) ? () => uploadAgain(token, baseId) : undefined}
      pressLabel={`${name}, ${t('composer.uploadFailed')}, ${t('common.retry')}`}
    />
  );
}

const styles = StyleSheet.create({
  // The last row that is seen is cut, however many lines the names take, which tells that there are more.
  window: { maxHeight: 160, marginBottom: spacing.sm },
  shelf: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4, columnGap: 6 },
});
