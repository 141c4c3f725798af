import { useEffect, useState } from 'react';
import { useStore } from 'zustand';

import { useStableHandler } from '@/ui/use-stable-handler';

import { createVoiceRecorder, type VoiceHost } from './voice-recorder';

/** Voice input: a take is recorded, and its host gets what was said as a text. */
export function useVoiceInput(callbacks: VoiceHost) {
  const host = useStableHandler(() => callbacks);
  const [{ store, start, stop }] = useState(() => createVoiceRecorder(host));
  useEffect(() => () => void stop(true), [stop]);
  return { ...useStore(store), start, stop };
}
