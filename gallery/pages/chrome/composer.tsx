/*
 * Draws a message field with a send button over a blurred strip, and keeps the typed text in its
 * own state. Sending only clears that text, as there is no callback to hand it to.
 */
import { useState } from 'react';
import { StyleSheet, TextInput, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';

import { ProgressiveBlur } from '@/ui/chrome/progressive-blur';
import { IconButton } from '@/ui/icons/icon-button';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

/** A field that grows with its lines. The bar at the bottom grows with the field. */
export function Composer() {
  const { colors } = useTheme();
  // The larger of safe area and spacing wins; they are not added. With a safe area of 0 the
  // spacing remains.
  const { bottom } = useSafeAreaInsets();
  // Line breaks in this text set the height: an empty text splits into one part and gives 1 line,
  // while eight lines are capped at 6. Text of blanks alone leaves the button disabled.
  const [text, setText] = useState('');
  return (
    <View style={{ padding: spacing.md, paddingBottom: Math.max(bottom, spacing.md) }}>
      <ProgressiveBlur
        edge="bottom"
        height={80}
        washStart={40}
        washLength={40}
        washAlpha={0.72}
        backgroundColor={colors.grouped}
      />
      <View style={[styles.field, { borderColor: colors.border, backgroundColor: colors.card }]}>
        <TextInput
          aria-label="Message"
          placeholder="Ask for anything"
          placeholderTextColor={colors.muted}
          multiline
          numberOfLines={Math.min(6, text.split('\n').length)}
          value={text}
          onChangeText={setText}
          style={[styles.text, { color: colors.text }]}
        />
        <IconButton name="arrowUp" accessibilityLabel="Send" disabled={!text.trim()} onPress={() => setText('')} />
      </View>
    </View>
  );
}

/**
 * `flex-end` keeps the send button beside the last line when the field grows.
 */
const styles = StyleSheet.create({
  field: {
    padding: spacing.xs,
    flexDirection: 'row',
    alignItems: 'flex-end',
    borderRadius: radius.xl,
    borderWidth: StyleSheet.hairlineWidth,
  },
  text: { flex: 1, padding: spacing.md, fontSize: fontSize.body, lineHeight: 22, borderRadius: radius.lg },
});
