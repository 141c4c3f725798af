import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Button } from './button';
import { fontSize, spacing, useTheme } from './theme';

interface CenteredProps {
  loading?: boolean;
  title?: string;
  message?: string;
  actionTitle?: string;
  onAction?: () => void;
  /** The action is under way. */
  acting?: boolean;
}

/** What a screen shows while it loads, when there is nothing to show, and after a failure. */
export function Centered({ loading = false, title, message, actionTitle, onAction, acting }: CenteredProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.block}>
      {loading && <ActivityIndicator accessibilityLabel={message || t('common.loading')} color={colors.muted} />}
      {title ? (
        <Text role="heading" style={[styles.title, { color: colors.text }]}>
          {title}
        </Text>
      ) : null}
      {message ? <Text style={[styles.message, { color: colors.muted }]}>{message}</Text> : null}
      {actionTitle && onAction && (
        <Button variant="secondary" size="sm" title={actionTitle} onPress={onAction} loading={acting} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: spacing.md, padding: spacing.xl },
  title: { fontSize: fontSize.title, fontWeight: '600', textAlign: 'center' },
  message: { maxWidth: '100%', fontSize: fontSize.body, lineHeight: 20, textAlign: 'center' },
});
