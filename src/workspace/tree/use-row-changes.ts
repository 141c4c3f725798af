import { useEffect, useState } from 'react';

import { FADE_IN_MS } from '@/ui/springs';

import type { TreeEntry } from './tree-rows';

/** The time before a new row appears, in which the other rows make room for it. */
export const APPEAR_DELAY_MS = 60;

const idsOf = (rows: TreeEntry[]) => new Set(rows.map(({ node }) => node.id));

/**
 * Tells for a moment after a change which rows are new, and which ones were removed and are still fading out. `rows` must stay
 * the same object while nothing changes.
 */
export function useRowChanges(rows: TreeEntry[]) {
  const [{ from, to }, setChange] = useState({ from: rows, to: rows });
  if (rows !== to) setChange({ from: to, to: rows });

  useEffect(() => {
    if (from === to) return;
    const timer = setTimeout(() => setChange({ from: to, to }), APPEAR_DELAY_MS + FADE_IN_MS);
    return () => clearTimeout(timer);
  }, [from, to]);

  const idsBefore = idsOf(from);
  const idsNow = idsOf(to);
  return {
    isNew: (id: string) => !idsBefore.has(id),
    gone: from.map((row, index) => ({ row, index })).filter(({ row }) => !idsNow.has(row.node.id)),
  };
}
