import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { HOSTED_SERVER_URL } from '@/shell/server-url';
import { useSession } from '@/shell/session/use-session';
import { Button } from '@/ui/button';
import { Sheet } from '@/ui/sheets/sheet';
import { TextField } from '@/ui/text-field';
import { fontSize, spacing, useTheme } from '@/ui/theme';
import { useSingleAction } from '@/ui/use-single-action';

interface ServerSheetProps {
  visible: boolean;
  address: string;
  onChangeAddress: (address: string) => void;
  onClose: () => void;
}

export function ServerSheet({ visible, address, onChangeAddress, onClose }: ServerSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const { changeServerUrl } = useSession();
  const { busy, run } = useSingleAction();
  const isBlank = !address.trim();

  const save = () => {
    if (isBlank) return;
    void run(async () => {
      await changeServerUrl(address);
      onClose();
    });
  };
  return (
    <Sheet visible={visible} title={t('settings.server')} onClose={onClose}>
      <View style={styles.form}>
        <TextField
          aria-label={t('login.server')}
          placeholder={HOSTED_SERVER_URL}
          autoCapitalize="none"
          autoCorrect={false}
          keyboardType="url"
          selectTextOnFocus
          value={address}
          onChangeText={onChangeAddress}
          onSubmitEditing={save}
        />
        <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('settings.serverHint')}</Text>
        <View style={styles.buttons}>
          <Button size="sm" variant="ghost" title={t('common.cancel')} onPress={onClose} />
          <Button size="sm" title={t('common.save')} loading={busy} disabled={isBlank} onPress={save} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  form: { padding: spacing.lg, gap: spacing.md },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.sm },
});
