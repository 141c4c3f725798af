import { useTranslation } from 'react-i18next';
import { ScrollView, StyleSheet, Text } from 'react-native';

import { Button } from '@/ui/button';
import { Sheet } from '@/ui/sheets/sheet';
import { SheetCloseButton } from '@/ui/sheets/sheet-close-button';
import { fontSize, spacing, useTheme } from '@/ui/theme';

import type { LoginSettings } from './use-login-settings';
import { UserTableSection } from './user-table-section';

interface UserTableSheetProps {
  visible: boolean;
  settings: LoginSettings;
  onClose: () => void;
  onClosed: () => void;
}

/** The second step of a first login. */
export function UserTableSheet({ visible, settings, onClose, onClosed }: UserTableSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { busy, canSave, save } = settings;
  return (
    <Sheet
      visible={visible}
      onClose={onClose}
      onClosed={onClosed}
      dismissible={!busy}
      title={t('app.chooseUserTable')}
      showGrabber={false}
      surface="grouped"
      maxHeightRatio={0.9}
      headerRight={<SheetCloseButton disabled={busy} onPress={onClose} />}
    >
      <ScrollView bounces={false} contentContainerStyle={styles.content}>
        <Text style={{ color: colors.muted, fontSize: fontSize.small }}>{t('app.chooseUserTableDesc')}</Text>
        <UserTableSection settings={settings} />
        <Button title={t('app.saveSettings')} disabled={!canSave} loading={busy} onPress={() => void save()} />
      </ScrollView>
    </Sheet>
  );
}

const styles = StyleSheet.create({ content: { paddingHorizontal: spacing.lg, gap: spacing.xl } });
