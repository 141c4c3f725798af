import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { Button } from '@/ui/button';
import { Sheet } from '@/ui/sheets/sheet';
import { TextField } from '@/ui/text-field';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface NameSheetProps {
  visible: boolean;
  text: string;
  onChangeText: (text: string) => void;
  saving: boolean;
  onSave: () => void;
  onClose: () => void;
}

export function NameSheet({ visible, text, onChangeText, saving, onSave, onClose }: NameSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <Sheet visible={visible} title={t('account.name')} onClose={onClose}>
      <View style={styles.form}>
        <TextField
          autoFocus
          aria-label={t('account.name')}
          autoCapitalize="words"
          returnKeyType="done"
          value={text}
          onChangeText={onChangeText}
          onSubmitEditing={onSave}
        />
        <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('account.nameHint')}</Text>
        <View style={styles.buttons}>
          <Button size="sm" variant="ghost" title={t('common.cancel')} onPress={onClose} />
          <Button size="sm" title={t('common.save')} loading={saving} disabled={!text.trim()} onPress={onSave} />
        </View>
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  form: { padding: spacing.lg, gap: spacing.md },
  buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.sm },
});
