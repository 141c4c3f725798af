import { useEffect } from 'react';

import { useMarkBaseVisited } from '@/data/bases/use-mark-base-visited';
import { noteAfterTransition } from '@/shell/navigation/run-after-transition';

/** Remembers the base on screen as the one used last. */
export function useVisitMark(base?: { id: string; spaceId: string }) {
  const markVisited = useMarkBaseVisited();
  const { id, spaceId } = base ?? {};
  useEffect(() => {
    if (id && spaceId) noteAfterTransition(() => markVisited({ id, spaceId }));
  }, [id, spaceId, markVisited]);
}
