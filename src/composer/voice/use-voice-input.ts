import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { useStableHandler } from '@/ui/use-stable-handler';

import { createVoiceRecorder, type VoiceHost } from './voice-recorder';

/**
 * Records for a component until it is taken down. The component is not drawn anew for each change of the level: `WithLevels`
 * draws the level alone.
 */
export function useVoiceRecorder(callbacks: VoiceHost) {
  const host = useStableHandler(() => callbacks);
  const [recorder] = useState(() => createVoiceRecorder(host));
  useEffect(() => () => void recorder.stop(true), [recorder]);
  return recorder;
}

/** The same for a component that shows the level itself. Only outside callers have one. */
export function useVoiceInput(callbacks: VoiceHost) {
  const { store, start, stop } = useVoiceRecorder(callbacks);
  return { ...useStore(store), start, stop };
}
