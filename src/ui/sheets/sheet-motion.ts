import { useEffect, useState } from 'react';
import type { LayoutChangeEvent } from 'react-native';
import { Gesture } from 'react-native-gesture-handler';
import {
  Easing,
  Extrapolation,
  interpolate,
  useAnimatedStyle,
  useSharedValue,
  withSpring,
  withTiming,
} from 'react-native-reanimated';
import { scheduleOnRN, scheduleOnUI } from 'react-native-worklets';

import { useWholeWindow } from '@/device/keyboard/keyboard';

import { resistedPull, shouldDismiss } from '../gesture-geometry';
import { isPlaceKept } from './sheet-phase';
import { springs } from '../springs';

const CLOSE = { duration: 180, easing: Easing.in(Easing.cubic) };
const DISMISS_RULE = { fraction: 0.3, minVelocity: 800 };
const UPWARD_RESISTANCE = 0.12;
/** Share of the card's height from which a card on its way down takes the scrim with it. */
const SCRIM_FADE_START = 0.6;

interface SheetMotionOptions {
  closing: boolean;
  dismissible: boolean;
  onClose: () => void;
  /** Has to be the same function at each drawing. */
  onGone: () => void;
}

/** Moves a sheet's card: up as it is first laid out, with the finger on its header, and down while it is closing. */
export function useSheetMotion({ closing, dismissible, onClose, onGone }: SheetMotionOptions) {
  const { height: windowHeight } = useWholeWindow();
  /** How far the card stands below its resting place. */
  const offset = useSharedValue(isPlaceKept() ? 0 : windowHeight);
  const cardHeight = useSharedValue(0);
  /** Speed of the drag that dismissed the sheet. */
  const releaseVelocity = useSharedValue(0);
  /** From the start of a close until the sheet is wanted again a drag does nothing, also one that is under way. */
  const leaving = useSharedValue(closing);
  const [dismissals, setDismissals] = useState(0);

  // A dismissal counts as a change, so that the card returns to its place if the owner keeps the sheet open.
  useEffect(() => {
    scheduleOnUI(() => {
      'worklet';
      const velocity = releaseVelocity.get();
      releaseVelocity.set(0);
      leaving.set(closing);
      if (closing) {
        const target = cardHeight.get() || windowHeight;
        const ended = (finished?: boolean) => finished && scheduleOnRN(onGone);
        offset.set(
          velocity > 0 ? withSpring(target, { ...springs.sheet, velocity }, ended) : withTiming(target, CLOSE, ended),
        );
      } else if (cardHeight.get() > 0) {
        offset.set(withSpring(0, springs.sheet));
      }
    });
  }, [closing, windowHeight, dismissals, onGone, offset, cardHeight, releaseVelocity, leaving]);

  const onCardLayout = ({ nativeEvent: { layout } }: LayoutChangeEvent) =>
    scheduleOnUI((height: number) => {
      'worklet';
      const first = cardHeight.get() === 0;
      cardHeight.set(height);
      if (!first || leaving.get() || offset.get() === 0) return;
      offset.set(height);
      offset.set(withSpring(0, springs.sheet));
    }, layout.height);

  const dismiss = () => {
    setDismissals((count) => count + 1);
    onClose();
  };

  const drag = Gesture.Pan()
    .enabled(dismissible)
    .onUpdate(({ translationY }) => {
      if (!leaving.get()) offset.set(resistedPull(translationY, UPWARD_RESISTANCE));
    })
    .onEnd(({ velocityY }, success) => {
      if (leaving.get()) return;
      if (success && shouldDismiss(offset.get(), velocityY, cardHeight.get(), DISMISS_RULE)) {
        leaving.set(true);
        releaseVelocity.set(Math.max(velocityY, DISMISS_RULE.minVelocity));
        scheduleOnRN(dismiss);
      } else {
        offset.set(withSpring(0, { ...springs.sheet, velocity: velocityY }));
      }
    });

  const cardStyle = useAnimatedStyle(() => ({ transform: [{ translateY: offset.get() }] }));
  const scrimStyle = useAnimatedStyle(() => {
    const height = cardHeight.get() || windowHeight;
    return {
      opacity: interpolate(offset.get(), [SCRIM_FADE_START * height, height], [1, 0], Extrapolation.CLAMP),
    };
  });

  return { drag, onCardLayout, cardStyle, scrimStyle };
}
