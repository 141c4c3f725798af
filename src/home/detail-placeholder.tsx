import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';

import { ChromePage } from '@/ui/chrome/chrome-page';
import { Icon } from '@/ui/icons/icon';
import { fontSize, spacing, useTheme } from '@/ui/theme';

/** Fills a wide window beside the sidebar while no screen is open. */
export function DetailPlaceholder() {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <ChromePage style={styles.page}>
      <Icon name="newChat" size={40} color={colors.muted} />
      <Text style={{ color: colors.muted, fontSize: fontSize.body }}>{t('home.pickSomething')}</Text>
    </ChromePage>
  );
}

const styles = StyleSheet.create({
  page: { alignItems: 'center', justifyContent: 'center', gap: spacing.md },
});
