import { useEffect, useState } from 'react';

import { FADE_IN_MS } from '@/ui/springs';

import type { TreeEntry } from './tree-rows';

/** How long a new row waits for the others to make room. */
export const APPEAR_DELAY_MS = 60;

const idsOf = (rows: TreeEntry[]) => new Set(rows.map(({ node }) => node.id));

/** For a moment after a change: which rows are new, and which are gone but still fading. `rows` keep their identity. */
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
