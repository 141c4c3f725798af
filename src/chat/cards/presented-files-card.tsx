import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import type { PresentedFile } from '@/chat-core/files/presented-file';
import type { SandboxFilesClient } from '@/chat-core/files/sandbox-files-client';
import { plainName } from '@/content/files/plain-name';
import { NameLine } from '@/device/views/name-line';
import { Pressable } from '@/device/views/pressable';
import { Icon } from '@/ui/icons/icon';
import { Portions } from '@/ui/portions';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';
import { useLargeText } from '@/ui/use-large-text';

import { GeneratedImageGallery, type OpenFile } from './generated-image-gallery';
import { AppearingView } from '../rows/appearing-view';

interface PresentedFilesCardProps {
  files: PresentedFile[];
  onOpen: OpenFile;
  filesClient?: SandboxFilesClient;
}

const MAX_DRAWN = 100;

/** The files and images that a reply brought. */
export function PresentedFilesCard({ files, onOpen, filesClient }: PresentedFilesCardProps) {
  if (!files.length) return null;
  const images = files.filter(({ origin }) => origin === 'generate_image');
  const documents = files.filter(({ origin }) => origin !== 'generate_image');
  return (
    <AppearingView style={{ gap: spacing.sm }}>
      <Portions items={documents} size={MAX_DRAWN}>
        {(shown) => shown.map((file) => <FileCard key={file.outputPath} file={file} onOpen={onOpen} />)}
      </Portions>
      {images.length > 0 && <GeneratedImageGallery files={images} filesClient={filesClient} onOpen={onOpen} />}
    </AppearingView>
  );
}

function FileCard({ file, onOpen }: { file: PresentedFile; onOpen: OpenFile }) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const isLarge = useLargeText();
  const download = t('chat.files.download');
  const name = plainName(file.name);
  return (
    <View style={[styles.card, { borderColor: colors.border, backgroundColor: colors.background }]}>
      {/* Lies under the content: a button within a button could not be reached by a screen reader. */}
      <Pressable
        role="button"
        aria-label={name}
        onPress={() => onOpen(file, 'preview')}
        style={({ pressed }) => [StyleSheet.absoluteFill, pressed && { backgroundColor: colors.surfaceRaised }]}
      />
      <View aria-hidden style={styles.file}>
        <View style={[styles.tile, { backgroundColor: colors.surface }]}>
          <Icon name="doc" size={18} color={colors.textSecondary} />
        </View>
        <NameLine style={[styles.name, { color: colors.text }]}>{name}</NameLine>
      </View>
      <Pressable
        role="button"
        aria-label={download}
        hitSlop={isLarge ? spacing.md : 6}
        onPress={() => onOpen(file, 'download')}
        style={({ pressed }) => [styles.download, pressed && { opacity: 0.6 }]}
      >
        <Icon name="download" size={16} color={colors.textSecondary} />
        {!isLarge && <Text style={{ color: colors.textSecondary, fontSize: fontSize.caption }}>{download}</Text>}
      </Pressable>
    </View>
  );
}

const styles = StyleSheet.create({
  card: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.md,
    padding: spacing.sm,
    paddingRight: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
    overflow: 'hidden',
  },
  file: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.md, pointerEvents: 'none' },
  tile: { width: 36, height: 36, borderRadius: radius.sm, alignItems: 'center', justifyContent: 'center' },
  name: { flex: 1, fontSize: fontSize.small, fontWeight: '600' },
  download: { flexDirection: 'row', alignItems: 'center', gap: spacing.xs, minHeight: 32 },
});
