import { useLayoutEffect, useRef, useState } from 'react';

import { fadesIn, transition } from '@/device/views/transition-view';
import { FADE_IN_MS, springs } from '@/ui/springs';

import type { ListRow } from './list-rows';

const GLIDE_MS = 450;
const STEPS = 18;

/** The way that a spring has pulled a row at each step. It does not swing over. */
const springCurve = Array.from({ length: STEPS + 1 }, (_, step) => {
  const pull = Math.sqrt(springs.size.stiffness / springs.size.mass) * (GLIDE_MS / 1000) * (step / STEPS);
  return step === STEPS ? 1 : 1 - (1 + pull) * Math.exp(-pull);
});

export const glide = transition('transform', GLIDE_MS, springCurve);
export const appear = fadesIn(FADE_IN_MS);

/** Tells of a row that is drawn for the first time whether the list has only just got it, too. */
export function useNewRows(rows: ListRow[]): (key: string) => boolean {
  const before = useRef<ReadonlySet<string>>(undefined);
  useLayoutEffect(() => {
    before.current = new Set(rows.map(({ key }) => key));
  }, [rows]);
  const [isNew] = useState(() => (key: string) => before.current?.has(key) === false);
  return isNew;
}
