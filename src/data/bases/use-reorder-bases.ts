import { useMutation, useQueryClient } from '@tanstack/react-query';

import type { IGetBaseItem } from '@/api/base/get-base';
import { updateBasePersonalOrder } from '@/api/base/update-base-personal-order';
import { inTurn } from '@/shell/in-turn';
import { queryKeys } from '@/shell/queries/query-keys';

import { changeAhead, movesAhead } from '../chats/change-ahead';
import { type CachedHome, reorderHomeProjects } from '../lists/home-pages';
import { type OrderAnchor, reorderBases } from '../lists/order-anchor';

const FAMILIES = [queryKeys.bases, queryKeys.spaceHomeAll];

/** Moves a base in the user's own order. The lists show it at once, and take it back when the server refuses. */
export function useReorderBases() {
  const cache = useQueryClient();
  return useMutation({
    ...movesAhead(cache, 'move base', FAMILIES),
    mutationFn: (move: OrderAnchor & { baseId: string }) => inTurn('base-order', () => updateBasePersonalOrder(move)),
    onMutate: ({ baseId, anchorId, position }) =>
      changeAhead(cache, FAMILIES, () => {
        cache.setQueriesData<IGetBaseItem[]>(
          { queryKey: queryKeys.bases },
          (bases) => bases && reorderBases(bases, baseId, anchorId, position),
        );
        cache.setQueriesData<CachedHome>(
          { queryKey: queryKeys.spaceHomeAll },
          (home) => home && reorderHomeProjects(home, baseId, anchorId, position),
        );
      }),
  });
}
