import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { type SharedValue, withSpring, withTiming } from 'react-native-reanimated';

import { FADE_IN_MS, springs } from '@/ui/motion';

import type { PlacedRow } from './place-rows';
import type { ScrollPlace } from './row-scroll';

interface Motion {
  /** How far from its place the row is drawn. */
  shift: SharedValue<number>;
  opacity: SharedValue<number>;
}

export interface Glide {
  /** For a row that is being drawn; gives the way out. */
  join: (key: string, motion: Motion) => () => void;
  /** The list has been drawn before, so a row that is drawn now is new. */
  hasBegun: () => boolean;
}

export const fade = { duration: FADE_IN_MS };

/** After a change of the list, the rows that were in view glide to their new places, and the others fade in. */
export function useGlide(rows: PlacedRow[], place: RefObject<ScrollPlace>): Glide {
  const [motions] = useState(() => new Map<string, Motion>());
  const before = useRef(rows);

  useLayoutEffect(() => {
    const old = before.current;
    before.current = rows;
    if (!old.length || old === rows) return;
    const { offset, height } = place.current;
    const inView = old.filter((row) => row.top + row.height > offset && row.top < offset + height);
    const from = new Map(inView.map(({ key, top }) => [key, top]));
    const to = new Map(rows.map(({ key, top }) => [key, top]));
    for (const [key, motion] of motions) {
      const way = from.get(key)! - to.get(key)!;
      if (!from.has(key)) {
        motion.opacity.set(0);
        motion.opacity.set(withTiming(1, fade));
      } else if (way) {
        motion.shift.set(way);
        motion.shift.set(withSpring(0, springs.size));
      }
    }
  }, [rows, place, motions]);

  const [glide] = useState<Glide>(() => ({
    join: (key, motion) => {
      motions.set(key, motion);
      return () => {
        if (motions.get(key) === motion) motions.delete(key);
        motion.shift.set(0);
        motion.opacity.set(1);
      };
    },
    hasBegun: () => motions.size > 0,
  }));
  return glide;
}
