import { useLayoutEffect, useRef, useState } from 'react';

import { fadesIn, transition } from '@/device/views/transition-view';

import { springCurve } from '../spring-curve';
import { FADE_IN_MS, springs } from '../springs';

const GLIDE_MS = 450;

export const glide = transition('transform', GLIDE_MS, springCurve(springs.size, GLIDE_MS));
export const appear = fadesIn(FADE_IN_MS);

/** Tells of a row that is drawn for the first time whether the list has only just got it, too. */
export function useNewRows(rows: { key: string }[]): (key: string) => boolean {
  const before = useRef<ReadonlySet<string>>(undefined);
  useLayoutEffect(() => {
    before.current = new Set(rows.map(({ key }) => key));
  }, [rows]);
  const [isNew] = useState(() => (key: string) => before.current?.has(key) === false);
  return isNew;
}
