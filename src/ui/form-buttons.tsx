import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';

import { Button } from './button';
import { spacing } from './theme';

interface FormButtonsProps {
  /** What the form does, in a word. */
  action: string;
  /** It is being done, and can't be called off. */
  busy?: boolean;
  disabled?: boolean;
  onSubmit: () => void;
  /** Missing where there is nothing to go back to. */
  onCancel?: () => void;
}

/** Stands below a small form: to give it up, or to go through with it. */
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
