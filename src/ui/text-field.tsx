import { type ComponentProps, type Ref, useId } from 'react';
import { StyleSheet, Text, View } from 'react-native';

import { TextInput } from '@/device/views/text-input';

import { FieldError } from './field-error';
import { fontSize, radius, spacing, useTheme } from './theme';

interface TextFieldProps extends ComponentProps<typeof TextInput> {
  ref?: Ref<TextInput>;
  label?: string;
  error?: string;
}

export function TextField({ label, error, style, ...input }: TextFieldProps) {
  const { colors } = useTheme();
  const labelId = useId();
  // A browser has another name for it.
  const pressed = { onClick: input.onPress };
  return (
    <View style={{ gap: spacing.xs }}>
      {label ? (
        <Text id={labelId} style={[styles.label, { color: colors.muted }]}>
          {label}
        </Text>
      ) : null}
      <TextInput
        aria-labelledby={label ? labelId : undefined}
        placeholderTextColor={colors.muted}
        selectionColor={colors.accent}
        {...input}
        {...pressed}
        style={[
          styles.input,
          {
            borderColor: error ? colors.danger : colors.border,
            backgroundColor: colors.surface,
            color: colors.text,
          },
          style,
        ]}
      />
      <FieldError>{error}</FieldError>
    </View>
  );
}

const styles = StyleSheet.create({
  label: {
    fontSize: fontSize.caption,
    fontWeight: '600',
    textTransform: 'uppercase',
    letterSpacing: 0.4,
  },
  input: {
    minHeight: 46,
    borderRadius: radius.md,
    borderWidth: StyleSheet.hairlineWidth,
    paddingHorizontal: spacing.md,
    // A single line stands in the middle, although the text of a larger field begins at its top.
    paddingVertical: 11,
    textAlignVertical: 'top',
    fontSize: fontSize.bodyLg,
  },
});
