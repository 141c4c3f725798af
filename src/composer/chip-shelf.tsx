import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Collapsible } from '@/ui/collapsible';
import { FadingView } from '@/ui/fading-view';
import { layoutSpring } from '@/ui/motion';
import { spacing } from '@/ui/theme';

import { AttachmentChip } from './attachments/attachment-chip';
import type { ComposerToken } from './marker/composer-token';

interface ChipShelfProps {
  tokens: ComposerToken[];
  onRemove: (key: string) => void;
}

/** The chips of a draft, in the order in which they were added. */
export function ChipShelf({ tokens, onRemove }: ChipShelfProps) {
  return (
    <Collapsible open={tokens.length > 0}>
      <View style={styles.shelf}>
        {tokens.map((token) => (
          <FadingView key={token.key} layout={layoutSpring}>
            <Chip token={token} onRemove={() => onRemove(token.key)} />
          </FadingView>
        ))}
      </View>
    </Collapsible>
  );
}

function Chip({ token, onRemove }: { token: ComposerToken; onRemove: () => void }) {
  const { t } = useTranslation();
  const name = token.kind === 'marker' ? token.label : token.name;
  const removal = { onRemove, removeLabel: `${name}, ${t('composer.removeAttachment')}` };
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
    />
  );
}

const styles = StyleSheet.create({
  shelf: { flexDirection: 'row', flexWrap: 'wrap', rowGap: 4, columnGap: 6, paddingBottom: spacing.sm },
});
