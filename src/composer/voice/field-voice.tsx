import { StyleSheet, Text, View } from 'react-native';

import { FadingView } from '@/ui/fading-view';
import { fontSize, radius, spacing, useTheme } from '@/ui/theme';

import { isHoldActive, isHoldLive } from './hold-phase';
import { HoldSurface } from './hold-surface';
import { useVoice } from './use-voice';
import { VoiceLayer } from './voice-layer';
import { WithLevels } from './with-levels';

interface FieldVoice {
  /** The name of the field. */
  label?: string;
  /** The field is empty and not in use, so a hold can be meant for it. */
  resting: boolean;
  onTranscript: (text: string) => void;
  onTap: () => void;
}

/** Lets any field be held to talk: `overlay` lies over the field, `layer` above all that surrounds it. */
export function useFieldVoice({ label, resting, onTranscript, onTap }: FieldVoice) {
  const { enabled, recorder, state, hold, message } = useVoice({ onTranscript, onTap });
  const { phase, handlers } = hold;
  const isHeld = phase === 'pressing' || isHoldLive(phase);
  const canHold = phase === 'idle' && state === 'idle' && resting;
  return {
    enabled,
    active: isHoldActive(phase),
    overlay: isHeld || (enabled && canHold) ? <HoldSurface label={label} handlers={handlers} onTap={onTap} /> : null,
    layer: (
      <>
        {isHoldActive(phase) && (
          <WithLevels recorder={recorder}>{({ level }) => <VoiceLayer phase={phase} level={level} />}</WithLevels>
        )}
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
        <Text role="alert" style={{ fontSize: fontSize.caption, color: colors.textSecondary }}>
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
