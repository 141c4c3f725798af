import type { LegendListRef } from '@legendapp/list/react-native';
import { type RefObject, useLayoutEffect, useRef, useState } from 'react';
import { type SharedValue, withSpring, withTiming } from 'react-native-reanimated';

import { FADE_IN_MS, springs } from '@/ui/motion';

import type { ListRow } from './list-rows';

const ESTIMATED_HEIGHT = 44;
/** A row that is drawn so soon after a change has come with it. */
const ARRIVAL_MS = 100;

interface Place {
  /** How far from its place the row is drawn. */
  shift: SharedValue<number>;
  opacity: SharedValue<number>;
}

/** For a row that is being drawn; gives the way out. */
export type JoinGlide = (key: string, place: Place) => () => void;

function topsOf(rows: ListRow[], sizes: Map<string, number>) {
  let end = 0;
  return new Map(
    rows.map(({ key }) => {
      const top = end;
      end += sizes.get(key) ?? ESTIMATED_HEIGHT;
      return [key, top];
    }),
  );
}

function fadeIn({ opacity }: Place) {
  opacity.set(0);
  opacity.set(withTiming(1, { duration: FADE_IN_MS }));
}

/** After a change of the list, the rows that were in view glide to their new places, and the others fade in. */
export function useGlide(rows: ListRow[], list: RefObject<LegendListRef | null>) {
  const [places] = useState(() => new Map<string, Place>());
  const before = useRef(rows);
  const change = useRef({ time: -Infinity, wasInView: (_key: string): boolean => true });

  useLayoutEffect(() => {
    const [old, state] = [before.current, list.current?.getState()];
    before.current = rows;
    if (!state || !old.length || old === rows) return;
    const { sizes, scroll, scrollLength } = state;
    const [from, to] = [topsOf(old, sizes), topsOf(rows, sizes)];
    const wasInView = (key: string) => {
      const top = from.get(key) ?? Infinity;
      return top > scroll - ESTIMATED_HEIGHT && top < scroll + scrollLength;
    };
    change.current = { time: performance.now(), wasInView };
    for (const [key, place] of places) {
      const way = from.get(key)! - to.get(key)!;
      if (!wasInView(key)) fadeIn(place);
      else if (way) {
        place.shift.set(way);
        place.shift.set(withSpring(0, springs.size));
      }
    }
  }, [rows, list, places]);

  const [join] = useState(() => (key: string, place: Place) => {
    places.set(key, place);
    const { time, wasInView } = change.current;
    if (performance.now() < time + ARRIVAL_MS && !wasInView(key)) fadeIn(place);
    return () => {
      if (places.get(key) === place) places.delete(key);
      place.shift.set(0);
      place.opacity.set(1);
    };
  });
  return join;
}
