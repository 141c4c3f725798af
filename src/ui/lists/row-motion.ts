import { useLayoutEffect, useRef, useState } from 'react';

import { fadesIn, transition } from '@/device/views/transition-view';

import { springCurve } from '../spring-curve';
import { FADE_IN_MS, springs } from '../springs';

const GLIDE_MS = 450;

export const glide = transition('transform', GLIDE_MS, springCurve(springs.size, GLIDE_MS));
export const appear = fadesIn(FADE_IN_MS);

/**
 * Tells whether a row has only just come into the list, and so may enter with an animation. Rows that are merely
 * scrolled into view are not new.
 */
export function useNewRows(rows: { key: string }[]): (key: string) => boolean {
  const before = useRef<ReadonlySet<string>>(undefined);
  useLayoutEffect(() => {
    before.current = new Set(rows.map(({ key }) => key));
  }, [rows]);
  const [isNew] = useState(() => (key: string) => before.current?.has(key) === false);
  return isNew;
}
