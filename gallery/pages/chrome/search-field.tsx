/*
 * Draws a search field over a blurred strip and holds no state of its own. The owner passes the
 * text in and gets changes of text and focus back.
 */
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ProgressiveBlur } from '@/ui/chrome/progressive-blur';
import { TextField } from '@/ui/text-field';
import { radius, spacing } from '@/ui/theme';

interface SearchFieldProps {
  value: string;
  onChange: (value: string) => void;
  /**
   * Gets true on focus and false on blur, whether or not there is text.
   */
  onActive: (active: boolean) => void;
}

export function SearchField({ value, onChange, onActive }: SearchFieldProps) {
  // Used as a minimum for the bottom padding: the larger of safe area and spacing counts, not
  // their sum.
  const { bottom } = useSafeAreaInsets();
  return (
    <View style={{ padding: spacing.lg, paddingBottom: Math.max(bottom, spacing.lg) }}>
      <ProgressiveBlur edge="bottom" height={96} washStart={56} />
      <TextField
        aria-label="Search"
        placeholder="Search"
        value={value}
        onChangeText={onChange}
        onFocus={() => onActive(true)}
        onBlur={() => onActive(false)}
        style={{ borderRadius: radius.pill, paddingHorizontal: spacing.lg }}
      />
    </View>
  );
}
