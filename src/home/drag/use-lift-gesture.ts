import { useId } from 'react';
import { Gesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

import { useStableHandler } from '@/ui/use-stable-handler';

import type { Grip } from './use-drag';
import { TAP_SLOP } from '../scroll-press-guard';

const LIFT_DELAY_MS = 320;

/** Takes a row up when it is held for a moment. */
export function useLiftGesture(key: string, { holder, offset, onLift, onMove, onDrop, onCancel }: Grip) {
  const id = useId();
  const lift = useStableHandler(() => onLift(key));

  return Gesture.Pan()
    .activateAfterLongPress(LIFT_DELAY_MS)
    .onStart(() => {
      if (holder.get() !== undefined) return;
      holder.set(id);
      offset.set(0);
      scheduleOnRN(lift);
    })
    .onUpdate(({ y, translationY }) => {
      if (holder.get() !== id) return;
      offset.set(translationY);
      scheduleOnRN(onMove, y);
    })
    .onEnd(({ y, translationX, translationY }, success) => {
      if (holder.get() !== id) return;
      holder.set(undefined);
      if (success) scheduleOnRN(onDrop, y, Math.max(Math.abs(translationX), Math.abs(translationY)) > TAP_SLOP);
      else scheduleOnRN(onCancel);
    });
}
