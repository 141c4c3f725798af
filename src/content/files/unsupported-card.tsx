import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { NameLine } from '@/device/views/name-line';
import { Button } from '@/ui/button';
import { Icon } from '@/ui/icons/icon';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import type { LoadFailure } from './load-failure';

interface UnsupportedCardProps {
  name: string;
  /** Absent for a kind of file that has no preview. */
  failure?: LoadFailure;
  onDownload: () => void;
}

/** Stands in for a preview. What still exists can be downloaded. */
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
