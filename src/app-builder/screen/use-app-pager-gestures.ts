import { Gesture } from 'react-native-gesture-handler';
import { scheduleOnRN } from 'react-native-worklets';

import { answersSwipes } from '@/device/swipes';

/** The navigator's own swipe back would take the touches of the pager. */
export const NATIVE_BACK = false;

const START_DISTANCE = 12;
const SIDEWAYS_DISTANCE = 16;
const SWIPE_DISTANCE = 60;
/** The strip in which the swipe begins where a web page has all touches but those of the chat. */
const EDGE_WIDTH = 24;

interface PagerGestureOptions {
  page: number;
  /** The chat stands in a column of this width beside the preview. */
  chatWidth?: number;
  goBack: () => void;
}

/** A swipe to the right leaves the screen, whatever else moves under the finger. */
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
