import type { ReactNode } from 'react';
import { useStore } from 'zustand';

import type { VoiceRecorder, VoiceState } from './voice-recorder';

interface WithLevelsProps {
  recorder: VoiceRecorder;
  children: (levels: VoiceState) => ReactNode;
}

/** Draws what shows how loud it is many times a second, and nothing around it. */
export const WithLevels = ({ recorder, children }: WithLevelsProps) => children(useStore(recorder.store));
