import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { NameLine } from '@/device/views/name-line';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import type { LoadFailure } from './load-failure';

interface UnsupportedCardProps {
  name: string;
  /** Why the file did not load. Absent for a type of file that has no preview. */
  failure?: LoadFailure;
  onDownload: () => void;
}

/** Stands in the place of a preview that can't be shown, and offers to download the file if it still exists. */
export function UnsupportedCard({ name, failure, onDownload }: UnsupportedCardProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const reason = failure === 'missing' ? 'missing' : failure ? 'loadFailed' : 'unsupported';
  return (
    <View style={styles.card}>
      <Icon name="doc" size={56} color={colors.textSecondary} />
      <NameLine style={[styles.name, { color: colors.text }]}>{name}</NameLine>
      <Text style={[styles.reason, { color: colors.textSecondary }]}>{t(`preview.${reason}`)}</Text>
      {failure !== 'missing' && <Button variant="secondary" title={t('chat.files.download')} onPress={onDownload} />}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.xl },
  name: { fontSize: fontSize.body, fontWeight: '600', textAlign: 'center' },
  reason: { fontSize: fontSize.small, textAlign: 'center' },
});
