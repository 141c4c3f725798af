import { useEffect } from 'react';

import { useMarkBaseVisited } from '@/data/bases/use-mark-base-visited';
import { runAfterTransition } from '@/shell/navigation/run-after-transition';

/** Remembers the base on screen as the one used last. */
export function useVisitMark(base?: { id: string; spaceId: string }) {
  const markVisited = useMarkBaseVisited();
  const { id, spaceId } = base ?? {};
  useEffect(
    () => (id && spaceId ? runAfterTransition(() => markVisited({ id, spaceId })) : undefined),
    [id, spaceId, markVisited],
  );
}
