import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { useKeptText } from '@/composer/drafts/use-kept-text';
import { FormButtons } from '@/ui/form-buttons';
import { TextField } from '@/ui/text-field';
import { spacing, useTheme } from '@/ui/theme';

interface NameFormProps {
  /** A name for the field, under which `useKeptText` keeps the typed text. */
  place: string;
  name?: string;
  placeholder?: string;
  /** The text on the button. */
  action: string;
  busy?: boolean;
  /** Whether the field may be empty. Then the client or the server chooses a name. */
  allowsEmpty?: boolean;
  /** Gets the name without blanks at its ends. */
  onSubmit: (name: string) => void;
  onCancel: () => void;
}

export function NameForm({
  place,
  name = '',
  placeholder,
  action,
  busy,
  allowsEmpty = false,
  onSubmit,
  onCancel,
}: NameFormProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  const [text, setText] = useKeptText(place, name, busy);
  const submit = () => onSubmit(text.trim());
  return (
    <View style={styles.form}>
      <TextField
        autoFocus
        selectTextOnFocus
        label={t('create.nameLabel')}
        placeholder={placeholder}
        returnKeyType="done"
        style={{ backgroundColor: colors.card }}
        value={text}
        onChangeText={setText}
        onSubmitEditing={submit}
      />
      <FormButtons
        action={action}
        busy={busy}
        disabled={!allowsEmpty && !text.trim()}
        onSubmit={submit}
        onCancel={onCancel}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  form: { paddingHorizontal: spacing.lg, paddingTop: spacing.sm, gap: spacing.lg },
});
