import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';

import { fontSize, spacing, useTheme } from '@/ui/theme';

interface FormFieldProps {
  label: string;
  optional?: boolean;
  children: ReactNode;
}

/** A question of the form above what answers it. */
export function FormField({ label, optional = false, children }: FormFieldProps) {
  const { t } = useTranslation();
  const { colors } = useTheme();
  return (
    <View style={styles.field}>
      <View style={styles.line}>
        <Text style={[styles.label, { color: colors.text }]}>{label}</Text>
        {optional && (
          <Text style={{ color: colors.muted, fontSize: fontSize.caption }}>{t('onboarding.form.optional')}</Text>
        )}
      </View>
      {children}
    </View>
  );
}

const styles = StyleSheet.create({
  field: { gap: spacing.sm },
  line: { flexDirection: 'row', alignItems: 'baseline', gap: spacing.sm },
  label: { flexShrink: 1, fontSize: fontSize.small, fontWeight: '600' },
});
