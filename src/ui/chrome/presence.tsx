import { type ReactNode, useEffect, useState } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';

import { transition, TransitionView } from '@/device/views/transition-view';

import { FADE_IN_MS, FADE_OUT_MS } from '../springs';
import { slotLingers, slotMounted } from './chrome-store';

const fadesIn = transition('opacity', FADE_IN_MS);
const fadesOut = transition('opacity', FADE_OUT_MS);

interface PresenceProps {
  shown: boolean;
  /** Whether the shown content takes touches; the empty area around it never does. */
  touchable?: boolean;
  /** Appears at once, as translucent surfaces must. */
  glass?: boolean;
  fadeOut?: boolean;
  style?: StyleProp<ViewStyle>;
  children: ReactNode;
}

/**
 * Shows and hides what is in it. The view itself always stays in the tree; its children are there only while they can
 * be seen.
 */
export function Presence({ shown, touchable = false, glass = false, fadeOut = true, style, children }: PresenceProps) {
  const [last, setLast] = useState({ shown, lingering: false });
  if (last.shown !== shown) setLast({ shown, lingering: slotLingers(shown, fadeOut) });

  useEffect(() => {
    if (!last.lingering) return;
    const timer = setTimeout(() => setLast({ shown: false, lingering: false }), FADE_OUT_MS);
    return () => clearTimeout(timer);
  }, [last]);

  return (
    <TransitionView
      aria-hidden={!shown}
      pointerEvents={shown && touchable ? 'box-none' : 'none'}
      style={[style, { opacity: shown ? 1 : 0 }, shown ? !glass && fadesIn : fadeOut && fadesOut]}
    >
      {slotMounted(shown, last.lingering) && children}
    </TransitionView>
  );
}
