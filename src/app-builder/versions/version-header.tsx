import { useTranslation } from 'react-i18next';
import { ActivityIndicator, StyleSheet, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { IconButton } from '@/ui/icons/icon-button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

const FRAME = 36;

interface VersionHeaderProps {
  /** The user is choosing a version to go back to. */
  selecting: boolean;
  canStart: boolean;
  canConfirm: boolean;
  rollingBack: boolean;
  /** Lets the user choose a version. Missing if they may not change the app. */
  onStart?: () => void;
  onCancel: () => void;
  onConfirm: () => void;
}

export function VersionHeader({ selecting, canStart, onStart, ...selection }: VersionHeaderProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  if (selecting) return <SelectionHeader {...selection} />;
  return (
    <View style={[styles.header, styles.wrapping]}>
      <Text role="heading" style={[styles.title, { color: colors.text }]}>
        {t('app.versions')}
      </Text>
      {onStart && (
        <Button size="sm" variant="secondary" title={t('app.rollback')} disabled={!canStart} onPress={onStart} />
      )}
    </View>
  );
}

type SelectionHeaderProps = Pick<VersionHeaderProps, 'canConfirm' | 'rollingBack' | 'onCancel' | 'onConfirm'>;

function SelectionHeader({ canConfirm, rollingBack, onCancel, onConfirm }: SelectionHeaderProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const round = { frame: FRAME, size: 18, surface: 'glass' };
  return (
    <View style={styles.header}>
      <IconButton
        {...round}
        name="close"
        accessibilityLabel={t('common.cancel')}
        disabled={rollingBack}
        onPress={onCancel}
      />
      <Text role="heading" style={[styles.title, styles.centred, { color: colors.text }]}>
        {t('app.selectRollbackVersion')}
      </Text>
      {rollingBack ? (
        <ActivityIndicator accessibilityLabel={t('common.loading')} color={colors.muted} style={styles.spinner} />
      ) : (
        <IconButton
          {...round}
          name="check"
          accessibilityLabel={t('common.confirm')}
          disabled={!canConfirm}
          onPress={onConfirm}
        />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  header: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: spacing.sm,
    // The header is equally high in both forms, so that the list stays where it is.
    minHeight: 64,
    paddingHorizontal: spacing.lg,
  },
  // With large text the button takes a line of its own.
  wrapping: { flexWrap: 'wrap', alignContent: 'center', paddingVertical: spacing.sm },
  title: { flexGrow: 1, fontSize: fontSize.title, fontWeight: '600' },
  centred: { flex: 1, textAlign: 'center' },
  spinner: { width: FRAME, height: FRAME },
});
