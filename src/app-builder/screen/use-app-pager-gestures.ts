import { Gesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

import { answersSwipes } from '@/device/swipes';

/** Turns off the navigator's own swipe back, which would take the touches of the pager. */
export const NATIVE_BACK = false;

const START_DISTANCE = 12;
const SIDEWAYS_DISTANCE = 16;
const SWIPE_DISTANCE = 60;
/**
 * On the preview page, the swipe has to begin within this distance from the left edge. All other touches belong to the
 * web page.
 */
const EDGE_WIDTH = 24;

interface PagerGestureOptions {
  page: number;
  /** The width of the chat's column, if the chat stands beside the preview. */
  chatWidth?: number;
  goBack: () => void;
}

/** Lets a swipe to the right leave the screen, even if something else under the finger could be moved. */
export function useAppPagerGestures({ page, chatWidth = EDGE_WIDTH, goBack }: PagerGestureOptions) {
  const backGesture = Gesture.Pan()
    .enabled(answersSwipes)
    .activeOffsetX(START_DISTANCE)
    .failOffsetX(-START_DISTANCE)
    .failOffsetY([-SIDEWAYS_DISTANCE, SIDEWAYS_DISTANCE])
    .onEnd(({ translationX }, success) => {
      if (success && translationX > SWIPE_DISTANCE) scheduleOnRN(goBack);
    });
  if (page === 1) backGesture.hitSlop({ left: 0, width: chatWidth });
  return {
    backOptions: { gestureEnabled: NATIVE_BACK },
    gesture: Gesture.Exclusive(backGesture, Gesture.Native().enabled(answersSwipes)),
  };
}
