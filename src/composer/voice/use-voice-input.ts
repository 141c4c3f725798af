import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { useStableHandler } from '@/ui/use-stable-handler';

import { createVoiceRecorder, type VoiceHost } from './voice-recorder';

/** Records for its host until that goes. The host is not drawn for each change of the level: see `WithLevels`. */
export function useVoiceRecorder(callbacks: VoiceHost) {
  const host = useStableHandler(() => callbacks);
  const [recorder] = useState(() => createVoiceRecorder(host));
  useEffect(() => () => void recorder.stop(true), [recorder]);
  return recorder;
}

/** The same for a host that shows the levels itself. */
export function useVoiceInput(callbacks: VoiceHost) {
  const { store, start, stop } = useVoiceRecorder(callbacks);
  return { ...useStore(store), start, stop };
}
