import { type ReactNode, type RefObject, useEffect, useEffectEvent, useLayoutEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { AppState, StyleSheet, View } from 'react-native';
import { useStore } from 'zustand';

import { FadingView } from '@/ui/fading-view';
import { FeedbackNotice } from '@/ui/feedback-notice';
import { spacing } from '@/ui/theme';

import type { DraftFieldHandle } from '../draft-field';
import type { ComposerDraft } from '../drafts/composer-draft';
import { ToolButton } from '../tool-button';
import { FIELD_AWAY_MS } from './hold-gesture';
import { isHoldActive } from './hold-phase';
import { useVoice } from './use-voice';
import { useVoiceLayerHost } from './voice-layer-host';
import { VoiceWaveform } from './voice-waveform';
import { WithLevels } from './with-levels';

interface ComposerVoiceProps {
  /** The composer belongs to a base. */
  offered: boolean;
  disabled: boolean;
  focused: boolean;
  /** The name of the input. */
  label: string;
  holdPlaceholder?: string;
  draft: ComposerDraft;
  field: RefObject<DraftFieldHandle | null>;
}

const addSpoken = (draft: ComposerDraft, spoken: string) =>
  draft.setState(({ text }) => ({ text: text + (text && !/\s$/.test(text) ? ' ' : '') + spoken }));

/**
 * Gives a composer its voice input. The user holds the text field to talk, or presses a button, which shows a row of its own
 * while it records.
 */
export function useComposerVoice({
  offered,
  disabled,
  focused,
  label,
  holdPlaceholder,
  draft,
  field,
}: ComposerVoiceProps) {
  const { t } = useTranslation();
  const isEmpty = useStore(draft, ({ text }) => text === '');
  const voice = useVoice({
    label,
    resting: offered && !disabled && !focused && isEmpty,
    onTranscript(spoken) {
      addSpoken(draft, spoken);
      if (!disabled) field.current?.focus();
    },
    onTap: () => field.current?.focus(),
  });
  const { enabled, recorder, state, phase, message, surface } = voice;
  const { start, stop } = recorder;
  const isTaking = state === 'recording' && phase === 'idle';

  // Nobody sees that the microphone is open once a card or another page covers the composer, or the app is left. What was said
  // by then counts.
  const end = useEffectEvent(() => {
    voice.endHold();
    void stop();
  });
  useEffect(() => {
    if (disabled) end();
  }, [disabled]);
  // This comes before the effects, where the recorder drops what it still has.
  useLayoutEffect(() => () => end(), []);
  useEffect(() => {
    if (!isTaking) return undefined;
    const appState = AppState.addEventListener('change', (now) => now !== 'active' && void stop());
    return () => appState.remove();
  }, [isTaking, stop]);

  const isWriting = state === 'transcribing';
  const [isLate, setLate] = useState(false);
  useEffect(() => {
    if (!isWriting) return undefined;
    const timer = setTimeout(setLate, FIELD_AWAY_MS, true);
    return () => {
      clearTimeout(timer);
      setLate(false);
    };
  }, [isWriting]);
  const isAwaited = isWriting && !isLate;
  // A text hides the placeholder, which tells why the message waits.
  const notice = message || (isAwaited && !isEmpty && t('composer.transcribing'));

  const toggleVoice = () => {
    if (state === 'recording') void stop();
    else if (state === 'idle' && phase === 'idle') void start();
  };

  const cancel = async () => {
    await stop(true);
    // The button that the user pressed with the keyboard is gone, so the text field gets the focus.
    field.current?.typeOn();
  };

  return {
    /** Words that were just spoken are on their way, and belong to the message. */
    isAwaited,
    /** The box becomes invisible while the user holds to talk, to make room for the waves. */
    boxStyle: [isHoldActive(phase) ? styles.away : styles.here, phase === 'transcribing' && styles.untouchable],
    placeholder: isTaking
      ? t('composer.recording')
      : isWriting
        ? t('composer.transcribing')
        : surface && (holdPlaceholder ?? t('composer.holdToTalkPlaceholder')),
    surface,
    button: offered && enabled && (
      <ToolButton
        icon="mic"
        label={t('composer.voice')}
        disabled={disabled}
        busy={phase === 'transcribing' || isWriting}
        onPress={toggleVoice}
      />
    ),
    /** The row that stands in the place of the buttons while a recording runs that was started by a button. */
    takeRow: isTaking && (
      <View style={styles.row}>
        <ToolButton icon="close" label={t('composer.voiceCancel')} onPress={() => void cancel()} />
        <WithLevels recorder={recorder}>
          {({ volumeSamples, hasVoiceActivity }) => <VoiceWaveform samples={volumeSamples} active={hasVoiceActivity} />}
        </WithLevels>
        <ToolButton icon="check" label={t('composer.voiceAccept')} onPress={() => void stop()} />
      </View>
    ),
    /** To be drawn after the box, so that it lies above. */
    layer: (
      <>
        <HostedLayer>{!disabled && voice.layer}</HostedLayer>
        {notice && (
          <FadingView style={styles.message}>
            <FeedbackNotice compact message={notice} />
          </FadingView>
        )}
      </>
    ),
  };
}

/** Lets the screen draw the overlay above all else, if the screen has a `VoiceLayerHost`, and draws it here if not. */
function HostedLayer({ children }: { children: ReactNode }) {
  const host = useVoiceLayerHost();
  useEffect(() => host?.(children), [host, children]);
  useEffect(() => () => host?.(undefined), [host]);
  return host ? null : children;
}

const moves = { transitionProperty: ['opacity' as const, 'transform' as const] };

const styles = StyleSheet.create({
  here: { ...moves, transitionDuration: 220, opacity: 1, transform: [{ translateY: 0 }] },
  away: { ...moves, transitionDuration: 180, opacity: 0, transform: [{ translateY: 8 }] },
  untouchable: { pointerEvents: 'none' },
  row: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: spacing.sm },
  message: {
    position: 'absolute',
    left: 0,
    right: 0,
    bottom: '100%',
    alignItems: 'center',
    paddingBottom: spacing.sm,
    pointerEvents: 'none',
  },
});
