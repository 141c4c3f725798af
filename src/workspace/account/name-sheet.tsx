import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { FormButtons } from '@/ui/form-buttons';
import { Sheet } from '@/ui/sheets/sheet';
import { useSheetState } from '@/ui/sheets/use-sheet-state';
import { TextField } from '@/ui/text-field';
import { fontSize, spacing, useTheme } from '@/ui/theme';

interface NameSheetProps {
  visible: boolean;
  name: string;
  saving: boolean;
  onSave: (name: string) => void;
  onClose: () => void;
}

export function NameSheet({ visible, name, saving, onSave, onClose }: NameSheetProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [text, setText] = useSheetState(visible, name);
  const save = () => onSave(text.trim());
  return (
    <Sheet visible={visible} title={t('account.name')} onClose={onClose}>
      <View style={styles.form}>
        <TextField
          autoFocus
          aria-label={t('account.name')}
          autoCapitalize="words"
          returnKeyType="done"
          value={text}
          onChangeText={setText}
          onSubmitEditing={save}
        />
        <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('account.nameHint')}</Text>
        <FormButtons
          action={t('common.save')}
          busy={saving}
          disabled={!text.trim()}
          onSubmit={save}
          onCancel={onClose}
        />
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({ form: { padding: spacing.lg, gap: spacing.md } });
