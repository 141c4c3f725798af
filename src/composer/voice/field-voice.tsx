import { StyleSheet, Text, View } from 'react-native';

import { FadingView } from '@/ui/fading-view';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { isHoldActive } from './hold-phase';
import { type SpokenField, useVoice } from './use-voice';

/** Lets any field be held to talk: `overlay` lies over the field, `layer` above all that surrounds it. */
export function useFieldVoice(field: SpokenField) {
  const { enabled, phase, message, surface, layer } = useVoice(field);
  return {
    enabled,
    active: isHoldActive(phase),
    overlay: surface,
    layer: (
      <>
        {layer}
        {message && <Message text={message} />}
      </>
    ),
  };
}

function Message({ text }: { text: string }) {
  const { colors } = useTheme();
  return (
    <FadingView style={styles.place}>
      <View style={[styles.card, { backgroundColor: colors.surfaceRaised, borderColor: colors.borderStrong }]}>
        <Text
          role="alert"
          accessibilityLiveRegion="polite"
          style={{ fontSize: fontSize.caption, color: colors.textSecondary }}
        >
          {text}
        </Text>
      </View>
    </FadingView>
  );
}

const styles = StyleSheet.create({
  place: { position: 'absolute', left: 0, right: 0, bottom: 150, alignItems: 'center', pointerEvents: 'none' },
  card: {
    maxWidth: 340,
    paddingVertical: spacing.sm,
    paddingHorizontal: spacing.md,
    borderWidth: StyleSheet.hairlineWidth,
    borderRadius: radius.md,
  },
});
