import { StyleSheet, View } from 'react-native';

import { onEnterKey } from '@/device/keyboard/keyboard';
import { TextInput } from '@/device/views/text-input';
import { Icon } from '@/ui/icons/icon';
import { control, fontSize, spacing, useTheme } from '@/ui/theme';

interface SearchFieldProps {
  /** A screen reader uses this text, too. */
  placeholder: string;
  value: string;
  onChangeText: (text: string) => void;
}

/** A search field as the first row of a card. It searches the rows below. */
export function SearchField({ placeholder, value, onChangeText }: SearchFieldProps) {
  const { colors } = useTheme();
  return (
    <View style={styles.row}>
      <Icon name="search" size={control.iconSm} color={colors.muted} />
      <TextInput
        aria-label={placeholder}
        placeholder={placeholder}
        placeholderTextColor={colors.muted}
        selectionColor={colors.accent}
        autoCapitalize="none"
        autoCorrect={false}
        clearButtonMode="while-editing"
        returnKeyType="search"
        {...onEnterKey()}
        value={value}
        onChangeText={onChangeText}
        style={[styles.input, { color: colors.text }]}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: spacing.md, paddingHorizontal: spacing.lg },
  input: {
    flex: 1,
    minWidth: 0,
    height: control.button,
    padding: 0,
    fontSize: fontSize.body,
    // The cursor already shows the focus.
    outlineStyle: 'solid',
    outlineWidth: 0,
  },
});
