import { useCallback, useMemo, useState } from 'react';

import { summarizeResourceGroup } from './resource-change-row';
import type { ResourceGroup } from './resource-group';

/** The card of changed resources: it folds as a whole and shows its first rows until asked for all. */
export function useResourceChanges(groups: ResourceGroup[], { maxVisible = 3, defaultOpen = true } = {}) {
  const rows = useMemo(() => groups.map(summarizeResourceGroup), [groups]);
  const [showAll, setShowAll] = useState(false);
  const [open, setOpen] = useState(defaultOpen);
  const toggleShowAll = useCallback(() => setShowAll((shown) => !shown), []);
  const toggleOpen = useCallback(() => setOpen((wasOpen) => !wasOpen), []);
  const visible = showAll ? rows : rows.slice(0, maxVisible);
  return {
    rows,
    visible,
    remaining: rows.length - visible.length,
    overflow: Math.max(0, rows.length - maxVisible),
    showAll,
    setShowAll,
    toggleShowAll,
    open,
    setOpen,
    toggleOpen,
  };
}
