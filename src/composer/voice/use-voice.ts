import { useTranslation } from 'react-i18next';
import { useStore } from 'zustand';

import { usePublicSetting } from '@/data/use-public-setting';
import { usePassingState } from '@/ui/use-passing-state';

import { HOLD_MAX_RECORDING_MS } from './hold-phase';
import { useHoldToTalk } from './use-hold-to-talk';
import { useVoiceRecorder } from './use-voice-input';

const FAILURES = {
  permission: 'composer.voicePermission',
  unavailable: 'composer.voiceUnavailable',
  rate_limited: 'composer.voiceRateLimited',
  failed: 'composer.voiceFailed',
} as const;

interface VoiceUser {
  onTranscript: (text: string) => void;
  /** The field was touched, and not held. */
  onTap: () => void;
}

/** All that a field needs to be spoken into: a hold, what it records, and the message that tells how it went. */
export function useVoice({ onTranscript, onTap }: VoiceUser) {
  const { t } = useTranslation();
  const setting = usePublicSetting().data?.aiConfig?.voiceInput;
  const [message, say] = usePassingState<string>();

  const recorder = useVoiceRecorder({
    onTranscript,
    onEmpty: () => say(t('composer.voiceEmpty')),
    onError: (failure) => say(t(FAILURES[failure])),
  });
  const hold = useHoldToTalk({
    start: recorder.start,
    stop: recorder.stop,
    onTap,
    onOutcome: (outcome) => say(t(outcome === 'cancelled' ? 'composer.voiceCancelled' : 'composer.voiceTooShort')),
    maxDurationMs: setting?.maxSessionDurationSec ? setting.maxSessionDurationSec * 1000 : HOLD_MAX_RECORDING_MS,
  });
  const state = useStore(recorder.store, (now) => now.state);
  return { enabled: setting?.enabled === true, recorder, state, hold, message };
}
