import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';

import { usePublicSetting } from '@/data/use-public-setting';
import { usePassingState } from '@/ui/use-passing-state';

import { HOLD_MAX_RECORDING_MS, isHoldActive, isHoldLive } from './hold-phase';
import { HoldSurface } from './hold-surface';
import { useHoldToTalk } from './use-hold-to-talk';
import { useVoiceRecorder } from './use-voice-input';
import { VoiceLayer } from './voice-layer';
import { WithLevels } from './with-levels';

const FAILURES = {
  permission: 'composer.voicePermission',
  unavailable: 'composer.voiceUnavailable',
  rate_limited: 'composer.voiceRateLimited',
  failed: 'composer.voiceFailed',
} as const;

export interface SpokenField {
  /** The name of the field. */
  label?: string;
  /** The field is empty and not focused, so a long press is meant to talk, and not to select text. */
  resting: boolean;
  onTranscript: (text: string) => void;
  /** The user has tapped the field without holding it. */
  onTap: () => void;
}

/** Lets a field be held to talk. It records, has the server write down what was said, and tells the user if that fails. */
export function useVoice({ label, resting, onTranscript, onTap }: SpokenField) {
  const { t } = useTranslation();
  const setting = usePublicSetting().data?.aiConfig?.voiceInput;
  const enabled = setting?.enabled === true;
  const [message, say] = usePassingState<string>();

  const recorder = useVoiceRecorder({
    onTranscript,
    onEmpty: () => say(t('composer.voiceEmpty')),
    onError: (failure) => say(t(FAILURES[failure])),
  });
  const state = useStore(recorder.store, (now) => now.state);
  const { phase, isTouched, handlers, hold } = useHoldToTalk({
    start: recorder.start,
    stop: recorder.stop,
    onTap,
    onOutcome: (outcome) => say(t(outcome === 'cancelled' ? 'composer.voiceCancelled' : 'composer.voiceTooShort')),
    maxDurationMs: setting?.maxSessionDurationSec ? setting.maxSessionDurationSec * 1000 : HOLD_MAX_RECORDING_MS,
  });
  const canHold = enabled && resting && phase === 'idle' && state === 'idle';

  return {
    enabled,
    recorder,
    state,
    phase,
    message,
    /** Something takes the field away from under the finger: what was said by then counts. */
    endHold: isHoldLive(phase) ? hold.release : hold.terminate,
    /**
     * Lies over the field, and stays as long as the finger does. When it goes before, a browser takes the touch for interrupted,
     * and the finger presses what is below it as it leaves.
     */
    surface: isTouched || canHold ? <HoldSurface label={label} handlers={handlers} onTap={onTap} /> : null,
    /** To be drawn above all that surrounds the field. It shows that the field is being held. */
    layer: isHoldActive(phase) && (
      <WithLevels recorder={recorder}>{({ level }) => <VoiceLayer phase={phase} level={level} />}</WithLevels>
    ),
  };
}
