import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Button } from './button';
import { spacing } from './theme';

interface FormButtonsProps {
  /** The text of the button that submits the form. */
  action: string;
  /** The form is being submitted, and that can't be called off. */
  busy?: boolean;
  disabled?: boolean;
  onSubmit: () => void;
  /** Missing where there is nothing to go back to. */
  onCancel?: () => void;
}

/** The buttons below a small form: one gives it up, the other one submits it. */
export function FormButtons({ action, busy, disabled, onSubmit, onCancel }: FormButtonsProps) {
  const { t } = useTranslation();
  return (
    <View style={styles.row}>
      {onCancel && <Button size="sm" variant="ghost" title={t('common.cancel')} disabled={busy} onPress={onCancel} />}
      <Button size="sm" title={action} loading={busy} disabled={disabled} onPress={onSubmit} />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', justifyContent: 'flex-end', gap: spacing.sm },
});
