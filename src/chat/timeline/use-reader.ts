import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useEffectEvent, useLayoutEffect, useRef, useState } from 'react';

/** From here on the reader counts as away from the end. */
const AWAY = 160;
/** Nothing at the end can be seen from here, nor within the next moment. */
const FAR = 1600;
/** Long enough for the last turn to have taken its new padding. */
const PADDING_SETTLED_MS = 80;

interface ReaderOptions {
  list: RefObject<LegendListRef | null>;
  landed: boolean;
  bottomPadding: number;
}

/** Where the reader stands in the list, and how the end comes into view. */
export function useReader({ list, landed, bottomPadding }: ReaderOptions) {
  /** A change of the padding must not take the end out of view. */
  const follows = useRef(false);
  const isOnWay = useRef(false);
  const [place, setPlace] = useState<'end' | 'away' | 'far'>('end');

  const noticePlace = () => {
    if (!landed || isOnWay.current) return;
    const distance = list.current!.getState().distanceFromEnd;
    setPlace(distance > FAR ? 'far' : distance > AWAY ? 'away' : 'end');
  };

  const goToEnd = async () => {
    isOnWay.current = true;
    setPlace('end');
    await list.current?.scrollToEnd({ animated: true });
    isOnWay.current = false;
  };

  const isAtEnd = useEffectEvent(() => place === 'end' || follows.current);
  const keepEnd = useEffectEvent(goToEnd);
  // Before the list takes the new padding for a way to go.
  useLayoutEffect(() => {
    if (!landed || !bottomPadding || !isAtEnd()) return;
    isOnWay.current = true;
    const timer = setTimeout(keepEnd, PADDING_SETTLED_MS);
    return () => clearTimeout(timer);
  }, [landed, bottomPadding]);

  return {
    place,
    noticePlace,
    goToEnd,
    followEnd: () => {
      follows.current = true;
      void goToEnd();
    },
    /** The reader goes somewhere else. */
    leaveEnd: () => {
      follows.current = false;
      isOnWay.current = false;
    },
  };
}
